export enum RoundStatus {
  /** The two are still being shown. */
  NONE = 0,
  /** The player aims. */
  MyRound = 1,
  /** A knife is under way. */
  BulletAnim = 2,
  EnemyRound = 3,
}
