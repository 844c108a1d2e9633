import type { Drop } from './columns';
import { TConfig } from './TConfig';

/** Monsters of one wave, or one part of a dragon; key order is the order inside a dragon. */
export interface BagMonsterLvRow {
  id: number;
  name: string;
  /** Level that asks for the row; -1 would join every wave of every level. */
  lv: number;
  /** Wave; for dragons their number, 999 boss parts. */
  round: number;
  /** Calls, each of `Count` monsters; above 200 a call is announced as a horde. */
  sumCount: number;
  Count: number;
  /** Seconds between calls, and between the monsters of a call. */
  bronTime: number;
  bronSpeed: number;
  /** One is drawn. */
  monId: number[];
  hp: number;
  atk: number;
  speed: number;
  atkInterval: number;
  /** Armour; "" is none. */
  sheild?: number | '';
  exp?: number;
  /** One is drawn. */
  dropExpRatio?: Drop[];
  /** Below this share of its life, a monster is pushed so many times as far. */
  repelDicPer?: [ratio: number, factor: number];
  /** Head of a dragon: share of its route at which it starts. */
  isSpMon?: number;
  /** Formation in steps of 100 px. */
  bronMatrix?: [column: number, row: number][];
  /** Two ranges [left, right] in px. */
  bronArea?: [left: number, right: number][];
  /** What gates and rows of the small modes do. */
  buffList?: (number | number[])[][];
  /** Lanes: px by which a zigzagging monster or gate sways; absent: 120. */
  sMoveRange?: number[];
  /** Lanes: a gate quickens the fire in full at 1, or when this is absent, and less at higher figures. */
  attackSpeedWeaken?: number;
  /** Guarding mode: 1 and 2 gate, 3 and 4 barrel, 5 walker. */
  typeEx?: number;
  dropRatio?: [sign: number, shots: number];
  /** Guarding mode: height in px at which gates and barrels of a row with `bronArea` appear. */
  bronInterval?: number;
}

export class bagMonsterLvCfgReader extends TConfig<BagMonsterLvRow> {
  constructor() {
    super('bagMonsterLv');
  }
}
