import { TConfig } from './TConfig';

/** A kind of monster. */
export interface MonsterRow {
  id: number;
  name: string;
  /** 1 common, 2 elite, 3 boss, 4 wreckable, 10 tide dragon, 11 circle dragon. */
  type: number;
  Scale: number;
  spine?: string;
  /** Picture of a dragon's section. */
  img?: string;
  buff?: number[];
  skill?: number[];
  /** Skill in place of a plain hit. */
  normalAtk?: number;
  /** 2 zigzag, 3 appears and flies, 4 hidden. */
  moveType?: number;
  collision?: [width: number, height: number];
  collisionPos?: [x: number, y: number];
  /** Portrait in duels. */
  icon?: string;
}

export class MonsterCfgReader extends TConfig<MonsterRow> {
  constructor() {
    super('Monster');
  }
}
