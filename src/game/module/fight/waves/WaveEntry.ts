import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameUtil } from '#game/util/GameUtil';

/** Data needed to spawn a monster: its row in the level table, and the ID of its row in the monster table. */
export interface MonsterSpec extends BagMonsterLvRow {
  monsterID: number;
}

/** A row of the level table and its progress in the current wave. */
export interface WaveEntry extends MonsterSpec {
  /** Seconds since the row's last burst. */
  letTime: number;
  /** Number of bursts that have been spawned so far. */
  createNum: number;
  /** Type of the chosen monster: normal, elite, boss and so on. */
  type: number;
}

/**
 * Picks one of the row's monsters at random. All bursts of the row then spawn this monster. Returns null if the monster
 * is missing from the monster table.
 */
export function createWaveEntry(row: Readonly<BagMonsterLvRow>): WaveEntry | null {
  const monster = Cfg.Monster.get(GameUtil.randomArr(row.monId)!);
  return monster
    ? { letTime: 0, createNum: 0, type: monster.type, monsterID: monster.id, ...copyRow(row) }
    : null;
}
