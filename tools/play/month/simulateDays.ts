/*
 * Resets the device once, then has a single player play all the days in sequence, so later days
 * build on earlier ones; the log receives the player after each day.
 */
import type { Habits } from './habits';
import { type Day, ProgressLog } from './ProgressLog';
import type { SimulatedDevice } from './SimulatedDevice';
import { SimulatedPlayer } from './SimulatedPlayer';

/** Simulates a player's first days with the game. */
export async function simulateDays(
  device: SimulatedDevice,
  habits: Habits,
  days: number,
  seed = 1,
): Promise<Day[]> {
  device.reset(seed);
  const player = new SimulatedPlayer(habits, device);
  const progressLog = new ProgressLog();
  for (let day = 0; day < days; day++) {
    await player.playDay(day);
    progressLog.recordDay(player);
  }
  progressLog.end();
  return progressLog.days;
}
