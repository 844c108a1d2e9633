import type { Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { RoleId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/** A dragon eats numbers on its road, and fights with what it has become. */
export class ModeDragonWarModel extends MVC.BaseModel {
  private static _instance: ModeDragonWarModel | undefined;
  readonly gameMode = Game.Mode.DRAGONWAR;
  /** The looks of the dragons. */
  readonly roleConfig = Cfg.RoleUnlock.get(RoleId.WarDragon)!;
  /** Grounds of the road and of the battle. */
  bgPath = '';
  battleBgPath = '';
  /** Ways of the own dragon and of the enemy's. */
  pathList: Point[][] = [];
  /** The road's rows that are still to come. */
  wallConfigs: Readonly<BagMonsterLvRow>[] = [];

  static get instance(): ModeDragonWarModel {
    ModeDragonWarModel._instance ??= new ModeDragonWarModel();
    return ModeDragonWarModel._instance;
  }

  /** Before every run: it uses the rows up. */
  initMonsterConfig(id: number): void {
    const level = Cfg.MiniGameLv.get(id);
    [this.bgPath = '', this.battleBgPath = ''] = level?.lvPrefab?.split('|') ?? [];
    this.pathList = JSON.parse(level?.path ?? '[]');
    this.wallConfigs = level ? [...Cfg.bagMonsterLv.filter({ lv: level.lvid })] : [];
  }
}
