import type { WorkerPool } from '../WorkerPool';

/**
 * How strongly the hit points affect the odds of winning. If the hit points increase by 1%, the odds decrease by about
 * 5%.
 */
const WIN_ODDS_DROP_PER_HP_INCREASE = 5;
/** Logarithms of the hit point factors that `findEnemyHpFactor` considers. */
const CANDIDATE_LOG_HP_FACTORS = Array.from({ length: 121 }, (_, i) => (i - 60) / 40);
/** Uncertainty before the first fight: the assumed standard deviation of the factor's logarithm. */
const INITIAL_HP_FACTOR_UNCERTAINTY = 0.5;

const getWinProbability = (logFactor: number, evenLogFactor: number): number =>
  1 / (1 + Math.exp(WIN_ODDS_DROP_PER_HP_INCREASE * (logFactor - evenLogFactor)));

interface BalancePlan {
  lvid: number;
  /** Factor for the hit points of all enemies. */
  enemyHpFactor?: number;
}

/**
 * Finds the hit point factor for enemies that makes simulated players reach the target win rate. The result of each
 * fight decides which factor is tried in the next fight.
 */
export async function findEnemyHpFactor<
  Plan extends BalancePlan,
  Outcome extends { isWon: boolean; errors: string[] },
>(pool: WorkerPool<Plan, Outcome>, plans: Plan[], targetWinRate: number): Promise<number> {
  const likelihoods = CANDIDATE_LOG_HP_FACTORS.map((logFactor) =>
    Math.exp(-((logFactor / INITIAL_HP_FACTOR_UNCERTAINTY) ** 2) / 2),
  );
  /** Returns the logarithm of the hit point factor that should make players win half of their fights. */
  const getEvenLogFactor = (): number => {
    const sum = likelihoods.reduce((total, share) => total + share, 0);
    return (
      CANDIDATE_LOG_HP_FACTORS.reduce((total, logFactor, i) => total + logFactor * likelihoods[i], 0) / sum
    );
  };
  for (const plan of plans) {
    const logFactor = getEvenLogFactor();
    const { isWon } = await pool.run({ ...plan, enemyHpFactor: Math.exp(logFactor) });
    CANDIDATE_LOG_HP_FACTORS.forEach((candidate, i) => {
      likelihoods[i] *= isWon
        ? getWinProbability(logFactor, candidate)
        : 1 - getWinProbability(logFactor, candidate);
    });
  }
  return Math.exp(
    getEvenLogFactor() - Math.log(targetWinRate / (1 - targetWinRate)) / WIN_ODDS_DROP_PER_HP_INCREASE,
  );
}
