/*
 * Lets one player live the given number of days in sequence on a freshly reset home, handing that
 * player to the diary after each day.
 */
import { type Day, Diary } from './Diary';
import type { Home } from './Home';
import type { Habits } from './habits';
import { Player } from './Player';

/** Somebody's first days with the game. */
export async function live(home: Home, habits: Habits, days: number, seed = 1): Promise<Day[]> {
  home.reset(seed);
  const player = new Player(habits, home);
  const diary = new Diary();
  for (let day = 0; day < days; day++) {
    await player.liveDay(day);
    diary.write(player);
  }
  diary.end();
  return diary.days;
}
