import { countWins, listProblems } from '../results';
import type { LevelFinding, LevelPool } from './modeChecks';

const FULL_TURN_DEGREES = 360;

interface AngleLimits {
  /** Minimum number of adjacent winning angles. One is not enough, because players can't aim to a single degree. */
  minConsecutiveWinningAngles: number;
  /** Maximum total number of winning angles. With more of them, players could win by luck. */
  maxWinningAngles: number;
}

/**
 * Plays each level once at every angle, and counts the angles that win. The angle is also the seed, so that adjacent
 * angles are played at different frame rates. Angle 0 has to lose, because it means that the player hasn't aimed.
 */
export async function checkWinningAngles(
  pool: LevelPool,
  levels: readonly number[],
  player: string,
  { minConsecutiveWinningAngles, maxWinningAngles }: AngleLimits,
): Promise<LevelFinding[]> {
  return Promise.all(
    levels.map(async (id) => {
      const pendingOutcomes = Array.from({ length: FULL_TURN_DEGREES }, (_, angle) =>
        pool.run({ id, simulatedPlayerName: player, playerChoice: angle, seed: angle }),
      );
      const outcomes = await Promise.all(pendingOutcomes);
      const wins = outcomes.map(({ isWon }) => isWon);
      const winCount = countWins(outcomes);
      const { from, width } = findWidestWinningAngleRange(wins);
      return {
        level: id,
        text: `${String(winCount).padStart(3)} of ${FULL_TURN_DEGREES} angles win, ${width} of them from ${from} on`,
        balanceProblems: listProblems({
          'too narrow': width < minConsecutiveWinningAngles,
          'too easy': winCount > maxWinningAngles,
          'wins without aiming': wins[0],
        }),
        errors: outcomes.flatMap(({ errors }) => errors),
      };
    }),
  );
}

/** Returns the longest sequence of winning angles. The sequence may wrap around from 359 to 0 degrees. */
function findWidestWinningAngleRange(wins: readonly boolean[]): { from: number; width: number } {
  let best = { from: 0, width: 0 };
  for (let from = 0; from < FULL_TURN_DEGREES; from++) {
    let width = 0;
    while (width < FULL_TURN_DEGREES && wins[(from + width) % FULL_TURN_DEGREES]) width++;
    if (width > best.width) best = { from, width };
  }
  return best;
}
