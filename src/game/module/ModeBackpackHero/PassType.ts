/** The kind of a backpack run; a challenge's kind is also the id of its activity. */
export enum PassType {
  Default = 1,
  /** Chosen buffs and debuffs, paid in score. */
  Challenge = 2,
  /** Against the clock, without the pack between waves, paid in coins. */
  ChallengeCoin = 3,
}
