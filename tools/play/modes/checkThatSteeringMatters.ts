import { formatPercent, getWinRate, listProblems, mean } from '../results';
import { type LevelOutcome, TESTED_TOUCH_POSITION_COUNT } from './levelPlan';
import type { LevelFinding, LevelPool } from './modeChecks';

const FIGHTS_PER_LEVEL = 20;
/** Each position is tested in this many fights before the best one is chosen. */
const TEST_FIGHTS_PER_TOUCH_POSITION = 5;
/**
 * Difference between the seeds of two test fights. It is large, because neighbouring seeds give similar random numbers.
 */
const TEST_FIGHT_SEED_STEP = 101;
/**
 * Allowed win rates in the first level. `care` is a player who steers carefully, and `rest` is a player whose thumb
 * rests at the best position.
 */
const ALLOWED_WIN_RATES_IN_FIRST_LEVEL = { care: [0.9, 1], rest: [0, 0.3] } as const;
/** Allowed win rates in all later levels. */
const ALLOWED_WIN_RATES_IN_LATER_LEVELS = { care: [0.5, 0.9], rest: [0, 0.1] } as const;
const MAX_FIGHT_SECONDS = 180;

/**
 * Returns a score that increases with the number of won fights. If no fight was won, surviving for longer gives a
 * better score.
 */
const rateOutcomes = (outcomes: LevelOutcome[]): number =>
  mean(
    outcomes.map(({ isWon, seconds }) =>
      isWon ? MAX_FIGHT_SECONDS : Math.min(seconds, MAX_FIGHT_SECONDS) / 10,
    ),
  );

interface Options {
  /** Maximum number of moving objects, such as bullets, at once. */
  movingObjectLimit: number;
  /** Number of choices that a careful player has before the fight, for example positions. */
  startingPositionCount?: number;
  /**
   * Whether a careful player may win every time. This is normal where luck evens out within a fight, so that only skill
   * counts.
   */
  mayPlayerAlwaysWin?: boolean;
}

/**
 * Checks that steering decides whether the player wins. Each level is played by a careful player, and by a player whose
 * thumb doesn't move. If a player has several options, such as positions, all of them are tried first, and the best one
 * is used.
 */
export async function checkThatSteeringMatters(
  pool: LevelPool,
  levels: readonly number[],
  { movingObjectLimit, startingPositionCount = 1, mayPlayerAlwaysWin = false }: Options,
): Promise<LevelFinding[]> {
  const play = (id: number, player: string, option: number, fightCount: number, seedStep = 1) =>
    Promise.all(
      Array.from({ length: fightCount }, (_, i) =>
        pool.run({ id, simulatedPlayerName: player, playerChoice: option, seed: 1 + seedStep * i }),
      ),
    );
  const playBest = async (id: number, player: string, options: number) => {
    if (options === 1) return play(id, player, 0, FIGHTS_PER_LEVEL);
    const outcomesByOption = await Promise.all(
      Array.from({ length: options }, (_, choice) =>
        play(id, player, choice, TEST_FIGHTS_PER_TOUCH_POSITION, TEST_FIGHT_SEED_STEP),
      ),
    );
    const success = outcomesByOption.map(rateOutcomes);
    return play(id, player, success.indexOf(Math.max(...success)), FIGHTS_PER_LEVEL);
  };
  return Promise.all(
    levels.map(async (id, n) => {
      const [carefulOutcomes, restingOutcomes] = await Promise.all([
        playBest(id, 'care', startingPositionCount),
        playBest(id, 'rest', TESTED_TOUCH_POSITION_COUNT),
      ]);
      const all = [...carefulOutcomes, ...restingOutcomes];
      const longest = Math.max(...all.map(({ seconds }) => seconds));
      const mostObjects = Math.max(...all.map((outcome) => outcome.maxMovingObjectCount));
      const range = n === 0 ? ALLOWED_WIN_RATES_IN_FIRST_LEVEL : ALLOWED_WIN_RATES_IN_LATER_LEVELS;
      const won = getWinRate(carefulOutcomes);
      const restingWinRate = getWinRate(restingOutcomes);
      return {
        level: id,
        text: `with care ${formatPercent(won).padStart(4)}  at rest ${formatPercent(restingWinRate).padStart(4)}  ${mean(carefulOutcomes.map(({ seconds }) => seconds)).toFixed()} s, longest ${longest.toFixed()} s  at most ${mostObjects} at once`,
        balanceProblems: listProblems({
          'too hard': won < range.care[0],
          'too easy': won > range.care[1] && !mayPlayerAlwaysWin,
          'wins by itself': restingWinRate > range.rest[1],
          'too long': longest > MAX_FIGHT_SECONDS,
          'too many objects at once': mostObjects > movingObjectLimit,
        }),
        errors: all.flatMap(({ errors }) => errors),
      };
    }),
  );
}
