import { component, type Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { MonsterSpec, WaveEntry } from '#game/module/fight/waves/WaveEntry';
import { LaneSpawner } from '#game/module/miniGames/LaneSpawner';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { ModeGuardingMonseter } from './ModeGuardingMonseter';
import { ModeGuardingPail } from './ModeGuardingPail';

const PREFAB_FOLDER = 'entity/fight/ModeGuardingMid';
const WALKING_ENEMY_TYPE = 5;
/** Prefab names, keyed by `typeEx` in the table row. */
const PREFAB_NAME_BY_MONSTER_TYPE: Record<number, string> = {
  1: 'ModeGuardingFlap',
  2: 'ModeGuardingFlap',
  3: 'ModeGuardingPail',
  4: 'ModeGuardingPail',
  [WALKING_ENEMY_TYPE]: 'ModeGuardingMonseter',
};
/** When a barrel bursts, the other barrels on its side move down by this distance. */
const BARREL_MOVE_DISTANCE = 200;

/** Sends gates, barrels and walking enemies down the field. Only the walking enemies have to be defeated. */
@component('MGuardingMidSpawningMgr')
export class SpawningMgr extends LaneSpawner {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M38_DropPail, this.movePailPos, this);
  }

  override getMonsterSetType({ typeEx = 0 }: MonsterSpec): NodePoolItem | null {
    const prefab = PREFAB_NAME_BY_MONSTER_TYPE[typeEx];
    return prefab ? NodePool.spawn(`${PREFAB_FOLDER}/${prefab}`) : null;
  }

  override getMonSpPos(row: Readonly<BagMonsterLvRow>, index?: number): Point | null {
    const position = super.getMonSpPos(row, index);
    const { bronInterval, bronMatrix, typeEx } = row;
    if (position && bronInterval && !bronMatrix && typeEx !== WALKING_ENEMY_TYPE) position.y = bronInterval;
    return position;
  }

  protected override isRequiredToWin({ typeEx }: WaveEntry): boolean {
    return typeEx === WALKING_ENEMY_TYPE;
  }

  override addMonsterById(entry: WaveEntry, position?: Point): void {
    super.addMonsterById(entry, position);
    // The base class has decremented the count, but the count only includes enemies that have to be defeated.
    if (!this.isRequiredToWin(entry)) this._batchSumCount++;
  }

  protected override get hasNoEnemiesLeft(): boolean {
    for (const monster of this.game.monsterMap.map.values()) {
      if (monster instanceof ModeGuardingMonseter) return false;
    }
    return true;
  }

  movePailPos(side: 1 | 2): void {
    const sign = side === 1 ? -1 : 1;
    for (const pail of this.game.monsterMap.map.values()) {
      if (pail instanceof ModeGuardingPail && pail.isActive && pail.node.x * sign > 0)
        pail.moveDown(BARREL_MOVE_DISTANCE);
    }
  }
}
