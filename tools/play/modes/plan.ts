/** One try at a level, by one of the players of its mode. */
export interface LevelPlan {
  /** A `MiniGameLv` row. */
  id: number;
  seed: number;
  player: string;
  /** What he was told to try, where he has to find out what is best. */
  choice?: number;
  /** A second that his phone shows. */
  frames?: number;
}

export interface LevelOutcome {
  won: boolean;
  seconds: number;
  /** Most shots, pieces or units at once. */
  most: number;
  errors: string[];
}

/** Places that a thumb which rests tries out, from edge to edge. */
export const RESTS = 8;

export const LOST: LevelOutcome = { won: false, seconds: 0, most: 0, errors: [] };
