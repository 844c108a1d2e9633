import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameUtil } from '#game/util/GameUtil';

/** What a monster is made from: the level row that it keeps, and the kind that it is. */
export interface MonsterOrder extends BagMonsterLvRow {
  monsterID: number;
}

/** A level row at work in a wave. */
export interface WaveEntry extends MonsterOrder {
  /** Seconds since its last burst. */
  letTime: number;
  /** Bursts made so far. */
  createNum: number;
  /** Of the drawn kind. */
  type: number;
}

/** Draws the kind of all its monsters; null when the table lacks that kind. */
export function waveEntryOf(row: Readonly<BagMonsterLvRow>): WaveEntry | null {
  const kind = Cfg.Monster.get(GameUtil.randomArr(row.monId)!);
  return kind ? { letTime: 0, createNum: 0, type: kind.type, monsterID: kind.id, ...copyRow(row) } : null;
}
