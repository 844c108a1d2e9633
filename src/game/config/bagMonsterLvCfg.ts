import type { DropEntry } from './columnTypes';
import { TConfig } from './TConfig';

/** The monsters of one wave, or one part of a dragon. The parts of a dragon are in the order of their keys. */
export interface BagMonsterLvRow {
  id: number;
  name: string;
  /** Level in which the row is used. -1 would add it to every wave of every level. */
  lv: number;
  /** Number of the wave or of the dragon. 999: parts of a boss. */
  round: number;
  /**
   * Number of spawns, each of which creates `Count` monsters. More than 200 monsters at once are announced as a horde.
   */
  sumCount: number;
  Count: number;
  /** Seconds between two spawns, and between the monsters of one spawn. */
  bronTime: number;
  bronSpeed: number;
  /** Possible monsters, one of which is chosen at random. */
  monId: number[];
  hp: number;
  atk: number;
  speed: number;
  atkInterval: number;
  /** Armour. "": none. */
  sheild?: number | '';
  exp?: number;
  /** Possible drops, one of which is chosen at random. */
  dropExpRatio?: DropEntry[];
  /** A monster whose health is below this ratio is pushed back further, by this factor. */
  repelDicPer?: [ratio: number, factor: number];
  /** For the head of a dragon: the point on its path where it starts, as a fraction of the path. */
  isSpMon?: number;
  /** Positions in a formation, in units of 100 px. */
  bronMatrix?: [column: number, row: number][];
  /** Horizontal ranges in px. The monsters appear in one of them, which is chosen at random. */
  bronArea?: [left: number, right: number][];
  /** In small modes: the effects of the sides of a gate, or of the gates in one row. */
  buffList?: (number | number[])[][];
  /** Width in px of the zigzag in which a monster or a gate moves down. If absent: 120. */
  sMoveRange?: number[];
  /** Reduces the effect of a gate on the fire rate. 1 or absent: full effect. Higher values: less effect. */
  attackSpeedWeaken?: number;
  /** Mode 38: the type of the row. 1 and 2: gate, 3 and 4: barrel, 5: walking enemy. */
  typeEx?: number;
  dropRatio?: [sign: number, shots: number];
  /** Mode 38: height in px at which gates and barrels appear, if the row has a `bronArea`. */
  bronInterval?: number;
}

export class bagMonsterLvCfgReader extends TConfig<BagMonsterLvRow> {
  constructor() {
    super('bagMonsterLv');
  }
}
