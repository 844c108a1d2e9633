import { type Day, Diary } from './Diary';
import type { Habits } from './habits';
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
  const diary = new Diary();
  for (let day = 0; day < days; day++) {
    await player.playDay(day);
    diary.recordDay(player);
  }
  diary.end();
  return diary.days;
}
