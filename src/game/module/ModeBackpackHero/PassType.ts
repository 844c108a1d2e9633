/** Type of a backpack run. For challenges it is also their ID in the `activity` table. */
export enum PassType {
  Default = 1,
  /** A run with a buff and a debuff that the player has chosen. It earns points. */
  Challenge = 2,
  /** A run against the clock, which earns coins. The backpack doesn't open between its waves. */
  ChallengeCoin = 3,
}
