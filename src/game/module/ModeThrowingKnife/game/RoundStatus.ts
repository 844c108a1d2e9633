export enum RoundStatus {
  /** The fighters are still being introduced. */
  NONE = 0,
  /** The player aims. */
  MyRound = 1,
  /** A knife is flying. */
  BulletAnim = 2,
  EnemyRound = 3,
}
