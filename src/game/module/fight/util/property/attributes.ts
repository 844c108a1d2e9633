/** Attributes of an entity with hit points. They have the same names as the table columns. */
export interface Attributes {
  /** Maximum hit points. */
  hp: number;
  def: number;
  speed: number;
  atk: number;
  /** Attack range. The radii of the attacker and the target are added to it. */
  atkArea: number;
  atkSpeed: number;
  /** Seconds between a monster's attacks. */
  atkInterval: number;
  MissRatio: number;
  /** Chance of a critical hit, from 0 to 1. */
  crit: number;
  /** Factor by which a critical hit multiplies the damage. */
  CritNum: number;
  /** Distance from which pickups fly to the entity. */
  Picking: number;
  ExpUp: number;
  Scale: number;
}

export type AttributeKey = keyof Attributes;

/** Attributes that an entity has if its table row doesn't define them. */
export const DefaultData: Readonly<Attributes> = {
  hp: 0,
  def: 0,
  speed: 0,
  atk: 1,
  atkArea: 100,
  atkSpeed: 1,
  atkInterval: 1,
  MissRatio: 0,
  crit: 0.01,
  CritNum: 2,
  Picking: 100,
  ExpUp: 1,
  Scale: 1,
};
