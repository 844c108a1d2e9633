import { Manager } from '#game/manager/Manager';

const STORAGE_KEY = 'f29487_maxScore';

/** Returns the player's best score in all levels. */
export const getBestScore = (): number => Manager.storage.getNumber(STORAGE_KEY);

export function saveBestScore(score: number): void {
  if (score > getBestScore()) Manager.storage.setString(STORAGE_KEY, String(score));
}
