import { FrameRateComparison } from '../frameRates';
import { WorkerPool } from '../WorkerPool';
import { CRASHED_LEVEL_OUTCOME, type LevelOutcome, type LevelPlan } from './levelPlan';
import { LEVEL_CHECKS_BY_MODE, type LevelPool } from './modeChecks';

/**
 * Simulates players in the levels of all mini-games, or of a single one, and prints which levels are too hard, too easy
 * or broken. Resolves to true if there are none.
 */
export async function checkMiniGames(onlyMode?: string): Promise<boolean> {
  const pool = await WorkerPool.create<LevelPlan, LevelOutcome>(
    'tools/play/modes/worker.ts',
    CRASHED_LEVEL_OUTCOME,
  );
  const frameRates = new FrameRateComparison();
  const comparingPool: LevelPool = {
    run: async (plan) => {
      const outcome = await pool.run(plan);
      frameRates.add({ level: plan.id, seed: plan.seed, isWon: outcome.isWon });
      return outcome;
    },
  };
  const selectedChecks = Object.entries(LEVEL_CHECKS_BY_MODE).filter(
    ([mode]) => !onlyMode || mode === onlyMode,
  );
  const findings = (await Promise.all(selectedChecks.map(([, check]) => check(comparingPool)))).flat();
  pool.end();
  for (const { level, text, balanceProblems } of findings) {
    console.log([String(level).padStart(6), text, balanceProblems.join(', ')].join('  ').trimEnd());
  }
  if (findings.length === 0) {
    console.log(`Mode ${onlyMode} has no simulated players: add them in tools/play/modes/modeChecks.ts`);
    return false;
  }
  const errors = findings.flatMap((finding) => finding.errors);
  for (const error of new Set(errors)) console.log(`\n${error}`);
  const isIndependentOfFrameRate = frameRates.print();
  const passedCount = findings.filter(({ balanceProblems }) => balanceProblems.length === 0).length;
  console.log(`${passedCount} of ${findings.length} levels are as they should be, ${errors.length} errors`);
  return passedCount === findings.length && errors.length === 0 && isIndependentOfFrameRate;
}
