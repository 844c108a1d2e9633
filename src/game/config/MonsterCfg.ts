import { TConfig } from './TConfig';

export enum MonsterType {
  Common = 1,
  Elite = 2,
  Boss = 3,
  Destructible = 4,
  TideDragon = 10,
  CircleDragon = 11,
}

/** Special ways in which a monster approaches the hero. Other monsters simply walk. */
export enum MonsterMovement {
  Zigzag = 2,
  /** Flies into the middle of the field. */
  FlyIn = 3,
  Hidden = 4,
}

/** A type of monster. */
export interface MonsterRow {
  id: number;
  name: string;
  type: MonsterType;
  Scale: number;
  spine?: string;
  /** Only for dragons: image of a body segment. */
  img?: string;
  buff?: number[];
  skill?: number[];
  /** Skill that replaces the normal attack. */
  normalAtk?: number;
  moveType?: MonsterMovement;
  collision?: [width: number, height: number];
  collisionPos?: [x: number, y: number];
  /** The monster's portrait in duels. */
  icon?: string;
}

export class MonsterCfgReader extends TConfig<MonsterRow> {
  constructor() {
    super('Monster');
  }
}
