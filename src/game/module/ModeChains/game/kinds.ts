/** How a level is laid out, and how far the player may go in it. */
export enum PassType {
  /** The hero runs along a line at the bottom; no dragon may pass it. */
  Forward = 0,
  /** He stands in the middle and turns. */
  D360 = 1,
  /** He goes where he likes; a boss follows the dragons. */
  Move = 2,
  /** Along the line, against long-drawn dragons that harm only by touch. */
  ForwardMoveExtend = 3,
  /** He sways by himself beneath bricks that he breaks. */
  Breakout = 4,
}

export enum RoundStatus {
  NONE = 0,
  BATTLE = 1,
  /** The last dragon has fallen: the sky closes before the boss. */
  TRANSITIONAM = 2,
  BOSSCOMEON = 3,
  END = 4,
}

/** The card pools of a mode's row; any other number is a `PoolList` row. */
export enum poolType {
  NormalBuff = 1,
  HighBuff = 2,
  Pumpkin = 3,
  DragonBall = 9000,
  InitialWeapon = 9001,
  goldMineBox = 9002,
}
