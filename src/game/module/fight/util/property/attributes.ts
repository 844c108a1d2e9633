/** A living thing's figures, as table rows name them. */
export interface Attributes {
  /** Most hit points. */
  hp: number;
  def: number;
  speed: number;
  atk: number;
  /** Reach beyond the bodies' own radii. */
  atkArea: number;
  atkSpeed: number;
  /** Seconds between a monster's attacks. */
  atkInterval: number;
  MissRatio: number;
  /** Chance of a critical hit as a fraction, and what it multiplies the damage by. */
  crit: number;
  CritNum: number;
  /** Distance from which pickups fly to it. */
  Picking: number;
  ExpUp: number;
  Scale: number;
}

export type AttributeKey = keyof Attributes;

/** What an entity has whose row names nothing else. */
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
