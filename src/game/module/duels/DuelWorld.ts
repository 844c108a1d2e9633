import type { Node, Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { endFight } from '#game/module/fight/util/endFight';
import { LevelWorld } from '#game/module/miniGames/LevelWorld';
import type { TileMap } from '#game/module/miniGames/TileMap';
import type { DuelMonster } from './DuelMonster';
import type { DuelRole } from './DuelRole';

export const PLAYER_MAP_OBJECT_NAME = 'player';

/** The world of a duel, in which fighters shoot at each other between walls. The map defines where they are placed. */
export abstract class DuelWorld<R extends DuelRole = DuelRole> extends LevelWorld {
  declare myTiledMap: TileMap;
  protected override readonly hasRigidBodies: boolean = true;

  override get mainRole(): R | null {
    return super.mainRole as R | null;
  }

  override set mainRole(role: R | null) {
    super.mainRole = role;
  }

  protected override get heroLayer(): Node {
    return this._entityNode;
  }

  protected override async setUp(_map: Node): Promise<void> {
    Manager.setPhysics(this.hasRigidBodies);
  }

  /** Returns the position of the map object with this name. */
  protected getMapObjectPosition(name: string): Vec2 {
    return this.getObjPos(this.myTiledMap.find(name)!);
  }

  /** Creates an opponent. Throws if the opponent can't be created, because the level doesn't work without one. */
  protected async spawnMonsterOnMap<M extends DuelMonster>(
    type: new () => M,
    row: Readonly<BagMonsterLvRow>,
    position: Vec2,
  ): Promise<M> {
    const monster = await this.bronMonsterMgr!.createMonsterByMonseterID(row, position, type);
    if (!monster) throw new Error(`The opponent "${row.name}" could not be created`);
    Notifier.send(ListenID.Game_LoadFinish);
    return monster;
  }

  /** Ends the fight with a defeat. The result screen displays the reason. */
  lose(defeatReason: string): void {
    this.defeatReason = defeatReason;
    this.sendEvent('BatchFail');
    endFight(false);
  }

  override destroy(): void {
    super.destroy();
    Manager.setPhysics(false);
  }
}
