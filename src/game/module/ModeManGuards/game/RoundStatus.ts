export enum RoundStatus {
  /** The player hasn't touched the screen yet. */
  NONE = 0,
  /** The player is turning the guns. */
  Playing = 1,
  /** The bullets are flying. */
  BulletAnim = 2,
  /** All bullets have stopped, and the result is about to be decided. */
  Determine = 3,
}
