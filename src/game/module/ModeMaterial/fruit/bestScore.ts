import { Manager } from '#game/manager/Manager';

const KEY = 'f29487_maxScore';

/** The player's best score in all levels. */
export const bestScore = (): number => Manager.storage.getNumber(KEY);

export function keepBestScore(score: number): void {
  if (score > bestScore()) Manager.storage.setString(KEY, String(score));
}
