/** Type of a backpack run. The value of a challenge is also its ID in the `activity` table. */
export enum PassType {
  Default = 1,
  /** A run with a randomly chosen buff and debuff. It earns points. */
  Challenge = 2,
  /** A run against the clock, which earns coins. The backpack doesn't open between its waves. */
  ChallengeCoin = 3,
}
