interface Series {
  /** Number of fights for each type of player. */
  fightCount: number;
  /** Seed of the first fight. */
  seed: number;
}

/** Shorter series are for looking at single fights, so their results are always returned. */
const MIN_FIGHT_COUNT_TO_PLAY_MORE = 30;
const ADDITIONAL_FIGHTS_FACTOR = 3;

/**
 * Plays a series of fights in a level. If its results show a problem, this can be due to chance. In that case, plays a
 * longer series of other fights and returns its results instead.
 */
export async function playUntilSure<Options extends Series, Results>(
  options: Options,
  play: (options: Options) => Promise<Results>,
  hasProblem: (results: Results) => boolean,
): Promise<Results> {
  const { fightCount, seed } = options;
  const results = await play(options);
  if (fightCount < MIN_FIGHT_COUNT_TO_PLAY_MORE || !hasProblem(results)) return results;
  return play({ ...options, fightCount: ADDITIONAL_FIGHTS_FACTOR * fightCount, seed: seed + fightCount });
}
