import type { DropEntry } from './columnTypes';
import { TConfig } from './TConfig';

/** Level of both backpack challenges. `switchVo` has separate settings for this level. */
export const CHALLENGE_LEVEL_ID = 9999;

/**
 * The monsters of one wave, or one type of dragon segment. The order of a dragon's rows is the order of its segments.
 */
export interface BagMonsterLvRow {
  id: number;
  name: string;
  /** Level that uses the row, or -1 for every wave of every level. */
  lv: number;
  /** Wave or dragon number, or 999 for the segments of a boss. */
  round: number;
  /** Number of spawns. */
  sumCount: number;
  /** Number of monsters per spawn. If there are more than 200, a message announces a horde. */
  Count: number;
  /** Seconds between two spawns. */
  bronTime: number;
  /** Seconds between the monsters of one spawn. */
  bronSpeed: number;
  /** Ids of possible monsters, one of which is chosen at random. */
  monId: number[];
  hp: number;
  atk: number;
  speed: number;
  atkInterval: number;
  /** Armour, or "" for none. */
  sheild?: number | '';
  exp?: number;
  /** Possible drops, one of which is chosen at random. */
  dropExpRatio?: DropEntry[];
  /** Monsters whose health is below `ratio` are pushed back `factor` times as far. */
  repelDicPer?: [ratio: number, factor: number];
  /** Only for dragon heads: where the dragon starts on its path, as a fraction of the path's length. */
  isSpMon?: number;
  /** Monster positions in a formation, in units of 100 px. */
  bronMatrix?: [column: number, row: number][];
  /** Horizontal ranges in px. The monsters appear in a range that is chosen at random. */
  bronArea?: [left: number, right: number][];
  /** Only for gates in mini-games: one list of effects for each gate in a row, or for each side of a gate. */
  buffList?: (number | number[])[][];
  /** Width in px of the zigzag that a monster or a gate follows on its way down (default: 120). */
  sMoveRange?: number;
  /** Reduces a gate's effect on the fire rate. 1 or absent means the full effect, and higher values mean less. */
  attackSpeedWeaken?: number;
  /** Only in the mode `GUARDINGMID`: what the row creates. 1 and 2: gate, 3 and 4: barrel, 5: walking enemy. */
  typeEx?: number;
  dropRatio?: [sign: number, amount: number];
  /** Only in the mode `GUARDINGMID`: height in px at which gates and barrels appear, if the row has a `bronArea`. */
  bronInterval?: number;
}

export class bagMonsterLvCfgReader extends TConfig<BagMonsterLvRow> {
  constructor() {
    super('bagMonsterLv');
  }
}
