export enum RoundStatus {
  /** Nobody has touched the screen yet. */
  NONE = 0,
  /** A finger turns the guns. */
  Playing = 1,
  /** The shots are under way. */
  BulletAnim = 2,
  /** Who is still standing? */
  Determine = 3,
}
