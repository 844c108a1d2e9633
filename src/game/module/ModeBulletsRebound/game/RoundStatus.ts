export enum RoundStatus {
  NONE = 0,
  /** The player aims. */
  MyRound = 1,
  /** The bullets are flying. */
  BulletAnim = 2,
  /** The opponent aims. */
  EnemyRound = 3,
  /** All bullets have stopped, and the next turn is about to start. */
  Determine = 4,
}
