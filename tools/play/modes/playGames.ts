import type { LevelOutcome } from './levelPlan';
import type { LevelPool } from './modeChecks';

/** Lets a simulated player play a level several times, each time with different random numbers. */
export const playGames = (
  pool: LevelPool,
  id: number,
  simulatedPlayerName: string,
  count: number,
): Promise<LevelOutcome[]> =>
  Promise.all(Array.from({ length: count }, (_, i) => pool.run({ id, simulatedPlayerName, seed: i + 1 })));
