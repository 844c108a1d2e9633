/** A fight of one simulated player in a level of a mini-game. */
export interface LevelPlan {
  /** Id of a row in `MiniGameLv`. */
  id: number;
  seed: number;
  simulatedPlayerName: string;
  /** What the player chooses in this fight, for example the index of a position, or an angle in degrees. */
  playerChoice?: number;
}

export interface LevelOutcome {
  isWon: boolean;
  seconds: number;
  /** Maximum number of moving objects, such as bullets, at once. */
  maxMovingObjectCount: number;
  errors: string[];
}

/**
 * Number of positions that are tried for a player whose thumb doesn't move. They are spread evenly over the width of
 * the field.
 */
export const TESTED_TOUCH_POSITION_COUNT = 8;

export const CRASHED_LEVEL_OUTCOME: LevelOutcome = {
  isWon: false,
  seconds: 0,
  maxMovingObjectCount: 0,
  errors: [],
};
