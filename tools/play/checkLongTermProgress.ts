import { findProgressProblems } from './month/findProgressProblems';
import { casualPlayerHabits, diligentPlayerHabits } from './month/habits';
import { formatDailyProgress } from './month/ProgressLog';
import { SimulatedDevice } from './month/SimulatedDevice';
import { simulateDays } from './month/simulateDays';

const DAYS_PER_MONTH = 30;
/**
 * Number of simulated players of each type. The rules apply to all of them, but only the first one's progress is
 * printed.
 */
const PLAYERS_PER_TYPE = 5;

/**
 * Simulates a month of play for both types of players, and prints their progress. Resolves to false if a rule is
 * broken.
 */
export async function checkLongTermProgress(): Promise<boolean> {
  const device = new SimulatedDevice();
  const faults: string[] = [];
  for (const habits of [diligentPlayerHabits, casualPlayerHabits]) {
    for (let seed = 1; seed <= PLAYERS_PER_TYPE; seed++) {
      const days = await simulateDays(device, habits, DAYS_PER_MONTH, seed);
      if (seed === 1) console.log(`\nA ${habits.name} player\n${formatDailyProgress(days)}`);
      faults.push(...findProgressProblems(days).map((fault) => `${habits.name} player ${seed}: ${fault}`));
    }
  }
  device.end();
  console.log(faults.length > 0 ? `\n${faults.join('\n')}` : '\nAll rules hold.');
  return faults.length === 0;
}
