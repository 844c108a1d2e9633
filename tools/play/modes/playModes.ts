import { WorkerPool } from '../WorkerPool';
import { type LevelOutcome, type LevelPlan, LOST_LEVEL_OUTCOME } from './levelPlan';
import { type LevelPool, MODE_CHECKS } from './modeChecks';

/**
 * Simulates players in the levels of all mini-games, or of a single one, and prints which levels are too hard, too easy
 * or broken. Resolves to true if there are none.
 */
export async function playModes(frames: number, onlyMode?: string): Promise<boolean> {
  const pool = await WorkerPool.create<LevelPlan, LevelOutcome>(
    'tools/play/modes/worker.ts',
    LOST_LEVEL_OUTCOME,
  );
  const poolAtFrameRate: LevelPool = { run: (plan) => pool.run({ ...plan, framesPerSecond: frames }) };
  const selectedChecks = Object.entries(MODE_CHECKS).filter(([mode]) => !onlyMode || mode === onlyMode);
  const findings = (await Promise.all(selectedChecks.map(([, check]) => check(poolAtFrameRate)))).flat();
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
  const passedCount = findings.filter(({ balanceProblems }) => balanceProblems.length === 0).length;
  console.log(`${passedCount} of ${findings.length} levels are as they should be, ${errors.length} errors`);
  return passedCount === findings.length && errors.length === 0;
}
