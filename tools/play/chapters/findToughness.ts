import type { WorkerPool } from '../WorkerPool';

/** How much the odds of a win decrease when the hit points increase. Both are measured as logarithms. */
const WIN_ODDS_SLOPE = 5;
/** Logarithms of the factors that are considered. */
const CANDIDATE_POWERS = Array.from({ length: 121 }, (_, i) => (i - 60) / 40);
/** Standard deviation that is assumed for the logarithm of the right factor before the first fight. */
const INITIAL_DEVIATION = 0.5;

const getWinProbability = (power: number, evenPower: number): number =>
  1 / (1 + Math.exp(WIN_ODDS_SLOPE * (power - evenPower)));

interface BalancePlan {
  lvid: number;
  /** Factor for the hit points of all enemies. */
  toughness?: number;
}

/**
 * Finds the factor for a level's hit points with which simulated players win the share `goal` of their fights. The
 * result of each fight decides which factor the next one tries.
 */
export async function findToughness<
  Plan extends BalancePlan,
  Outcome extends { isWon: boolean; errors: string[] },
>(pool: WorkerPool<Plan, Outcome>, plans: Plan[], goal: number): Promise<number> {
  const likelihoods = CANDIDATE_POWERS.map((power) => Math.exp(-((power / INITIAL_DEVIATION) ** 2) / 2));
  /** Returns the logarithm of the factor with which half of the fights should be won. */
  const getEvenPower = (): number => {
    const sum = likelihoods.reduce((total, share) => total + share, 0);
    return CANDIDATE_POWERS.reduce((total, power, i) => total + power * likelihoods[i], 0) / sum;
  };
  for (const plan of plans) {
    const power = getEvenPower();
    const { isWon } = await pool.run({ ...plan, toughness: Math.exp(power) });
    CANDIDATE_POWERS.forEach((candidate, i) => {
      likelihoods[i] *= isWon ? getWinProbability(power, candidate) : 1 - getWinProbability(power, candidate);
    });
  }
  return Math.exp(getEvenPower() - Math.log(goal / (1 - goal)) / WIN_ODDS_SLOPE);
}
