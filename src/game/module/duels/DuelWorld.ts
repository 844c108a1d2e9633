import type { Node, Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { endFight } from '#game/module/fight/util/endFight';
import { LevelWorld } from '#game/module/smallModes/LevelWorld';
import type { TileMap } from '#game/module/smallModes/TileMap';
import type { DuelMonster } from './DuelMonster';
import type { DuelRole } from './DuelRole';

export const PLAYER = 'player';

/** A fight between walls, in which everybody stands where the map says. */
export abstract class DuelWorld<R extends DuelRole = DuelRole> extends LevelWorld {
  declare myTiledMap: TileMap;
  protected override readonly hasBodies: boolean = true;

  override get mainRole(): R | null {
    return super.mainRole as R | null;
  }

  override set mainRole(role: R | null) {
    super.mainRole = role;
  }

  protected override async setUp(_map: Node): Promise<void> {
    Manager.setPhysics(this.hasBodies);
  }

  /** Where the map has an object of this name. */
  protected placeOf(name: string): Vec2 {
    return this.getObjPos(this.myTiledMap.find(name)!);
  }

  protected async placeHero(type: new () => R, position: Vec2): Promise<R> {
    const role = await this.bringHero(type, position);
    role.node.parent = this._entityNode;
    return role;
  }

  /** Without him the level can't be played as it is meant. */
  protected async placeMonster<M extends DuelMonster>(
    type: new () => M,
    row: Readonly<BagMonsterLvRow>,
    position: Vec2,
  ): Promise<M> {
    const monster = await this.bronMonsterMgr!.createMonsterByMonseterID(row, position, type);
    if (!monster) throw new Error(`"${row.name}" is missing`);
    Notifier.send(ListenID.Game_LoadFinish);
    return monster;
  }

  /** He reads why. */
  lose(lostBy: string): void {
    this.lostBy = lostBy;
    this.sendEvent('BatchFail');
    endFight(false);
  }

  override destroy(): void {
    super.destroy();
    Manager.setPhysics(false);
  }
}
