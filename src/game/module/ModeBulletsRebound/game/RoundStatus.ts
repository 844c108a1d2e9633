export enum RoundStatus {
  NONE = 0,
  /** The player aims. */
  MyRound = 1,
  /** Balls are under way. */
  BulletAnim = 2,
  /** The opponent aims. */
  EnemyRound = 3,
  /** All balls are gone: whose turn is it? */
  Determine = 4,
}
