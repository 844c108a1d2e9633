import type { DropEntry } from './columnTypes';
import { TConfig } from './TConfig';

/**
 * The monsters of one wave, or one type of segment of a dragon. The order of a dragon's rows is the order of its
 * segments.
 */
export interface BagMonsterLvRow {
  id: number;
  name: string;
  /** Level that uses the row. -1 would add the row to every wave of every level. */
  lv: number;
  /** Number of the wave or the dragon. 999: segments of a boss. */
  round: number;
  /**
   * Number of spawns, each of which creates `Count` monsters. If there are more than 200 monsters at once, a horde is
   * announced.
   */
  sumCount: number;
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
  /** For the head of a dragon: where it starts on its path, as a fraction of the path's length. */
  isSpMon?: number;
  /** Positions of the monsters in a formation, in units of 100 px. */
  bronMatrix?: [column: number, row: number][];
  /** Horizontal ranges in px. The monsters appear in a range that is chosen at random. */
  bronArea?: [left: number, right: number][];
  /** Mini-games: effects of the two sides of a gate, or of the gates in one row. */
  buffList?: (number | number[])[][];
  /** Width in px of the zigzag that a monster or a gate follows on its way down (default: 120). */
  sMoveRange?: number[];
  /** Reduces the effect of a gate on the fire rate. 1 or absent means the full effect, and higher values mean less. */
  attackSpeedWeaken?: number;
  /** Only in the mode `GUARDINGMID`: type of the row. 1 and 2: gate, 3 and 4: barrel, 5: walking enemy. */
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
