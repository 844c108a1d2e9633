import { Manager } from '#game/manager/Manager';

const BEST_SCORE_STORAGE_KEY = 'f29487_maxScore';

/** Returns the player's best score across all levels. */
export const getBestScore = (): number => Manager.storage.getNumber(BEST_SCORE_STORAGE_KEY);

export function saveBestScore(score: number): void {
  if (score > getBestScore()) Manager.storage.setString(BEST_SCORE_STORAGE_KEY, String(score));
}
