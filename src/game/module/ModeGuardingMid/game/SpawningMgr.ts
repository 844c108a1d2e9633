import { component, type Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { MonsterOrder, WaveEntry } from '#game/module/fight/Monster/WaveEntry';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { LaneSpawner } from '#game/module/smallModes/LaneSpawner';
import { ModeGuardingMonseter } from './ModeGuardingMonseter';
import { ModeGuardingPail } from './ModeGuardingPail';

const FOLDER = 'entity/fight/ModeGuardingMid';
const WALKER = 5;
/** By `typeEx`. */
const KINDS: Record<number, string> = {
  1: 'ModeGuardingFlap',
  2: 'ModeGuardingFlap',
  3: 'ModeGuardingPail',
  4: 'ModeGuardingPail',
  [WALKER]: 'ModeGuardingMonseter',
};
/** A barrel that bursts lets the others of its side fall by so much. */
const SLIDE = 200;

/** Sends gates, barrels and walkers down the field. Only the walkers have to be beaten. */
@component('MGuardingMidSpawningMgr')
export class SpawningMgr extends LaneSpawner {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M38_DropPail, this.movePailPos, this);
  }

  override getMonsterSetType({ typeEx = 0 }: MonsterOrder): NodePoolItem | null {
    const kind = KINDS[typeEx];
    return kind ? NodePool.spawn(`${FOLDER}/${kind}`) : null;
  }

  override getMonSpPos(row: Readonly<BagMonsterLvRow>, index?: number): Point | null {
    const place = super.getMonSpPos(row, index);
    const { bronInterval, bronMatrix, typeEx } = row;
    if (place && bronInterval && !bronMatrix && typeEx !== WALKER) place.y = bronInterval;
    return place;
  }

  protected override isNeeded({ typeEx }: WaveEntry): boolean {
    return typeEx === WALKER;
  }

  override addMonsterById(entry: WaveEntry, place?: Point): void {
    super.addMonsterById(entry, place);
    // Only those that are needed were counted.
    if (!this.isNeeded(entry)) this._batchSumCount++;
  }

  protected override get isFieldEmpty(): boolean {
    for (const monster of this.game.monsterMap.map.values()) {
      if (monster instanceof ModeGuardingMonseter) return false;
    }
    return true;
  }

  movePailPos(side: 1 | 2): void {
    const sign = side === 1 ? -1 : 1;
    for (const pail of this.game.monsterMap.map.values()) {
      if (pail instanceof ModeGuardingPail && pail.isActive && pail.node.x * sign > 0) pail.fall(SLIDE);
    }
  }
}
