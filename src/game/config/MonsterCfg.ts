import { TConfig } from './TConfig';

export enum MonsterKind {
  Common = 1,
  Elite = 2,
  Boss = 3,
  Wreckable = 4,
  TideDragon = 10,
  CircleDragon = 11,
}

/** How it comes to the hero, where it doesn't just walk. */
export enum MonsterWay {
  Zigzag = 2,
  /** Appears in the midst of the field. */
  FliesIn = 3,
  Hidden = 4,
}

/** A kind of monster. */
export interface MonsterRow {
  id: number;
  name: string;
  type: MonsterKind;
  Scale: number;
  spine?: string;
  /** Picture of a dragon's section. */
  img?: string;
  buff?: number[];
  skill?: number[];
  /** Skill in place of a plain hit. */
  normalAtk?: number;
  moveType?: MonsterWay;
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
