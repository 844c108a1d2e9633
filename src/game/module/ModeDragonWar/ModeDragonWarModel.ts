import type { Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { RoleId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Game } from '#game/module/fight/Game';

/**
 * Dragon War, a mini-game in which gates on a road make the player's dragon longer or shorter. At the end of the road,
 * the dragon fights another one.
 */
export class ModeDragonWarModel extends MVC.BaseModel {
  private static _instance: ModeDragonWarModel | undefined;
  readonly gameMode = Game.Mode.DRAGONWAR;
  /** The table row with the skeletons and images of both dragons. */
  readonly roleConfig = Cfg.RoleUnlock.get(RoleId.WarDragon)!;
  /** Image path of the ground on the road. */
  bgPath = '';
  /** Image path of the ground in the battle. */
  battleBgPath = '';
  /** The paths of the player's dragon and the enemy's dragon in the battle. */
  pathList: Point[][] = [];
  /** Table rows for the gates that haven't appeared on the road yet. */
  wallConfigs: Readonly<BagMonsterLvRow>[] = [];

  static get instance(): ModeDragonWarModel {
    ModeDragonWarModel._instance ??= new ModeDragonWarModel();
    return ModeDragonWarModel._instance;
  }

  /** Has to be called before every run, because a run removes the rows from `wallConfigs`. */
  initMonsterConfig(id: number): void {
    const level = Cfg.MiniGameLv.get(id);
    [this.bgPath = '', this.battleBgPath = ''] = level?.lvPrefab?.split('|') ?? [];
    this.pathList = JSON.parse(level?.path ?? '[]');
    this.wallConfigs = level ? [...Cfg.bagMonsterLv.filter({ lv: level.lvid })] : [];
  }
}
