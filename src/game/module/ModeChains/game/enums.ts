/** Level type. It defines the layout and how the hero can move. */
export enum PassType {
  /** The hero moves along a line at the bottom, which no dragon may cross. */
  Forward = 0,
  /** The hero stands in the centre and turns. */
  D360 = 1,
  /** The hero moves freely. A boss appears after the last dragon. */
  Move = 2,
  /** The hero moves along a line at the bottom. The dragons are long and only harm the hero by touching him. */
  ForwardMoveExtend = 3,
  /** The hero moves from side to side automatically, below bricks that have to be broken. */
  Breakout = 4,
}

export enum RoundStatus {
  NONE = 0,
  BATTLE = 1,
  /** The last dragon has been defeated. Clouds cover the screen before the boss arrives. */
  TRANSITIONAM = 2,
  BOSSCOMEON = 3,
  END = 4,
}

/**
 * The card pools of the `BagModeSkillPool` table, and `goldMineBox`, whose cards depend on the box. A pool number that
 * isn't listed here is the ID of a `PoolList` row.
 */
export enum poolType {
  NormalBuff = 1,
  HighBuff = 2,
  Pumpkin = 3,
  DragonBall = 9000,
  InitialWeapon = 9001,
  goldMineBox = 9002,
}
