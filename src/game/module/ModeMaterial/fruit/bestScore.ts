import { log, storage } from '#engine';
import type { DeviceKey } from '#game/StorageID';

const KEY: DeviceKey = 'f29487_maxScore';

/** Of all games on this device. */
export const bestScore = (): number => Number(storage.getItem(KEY) ?? 0);

export function keepBestScore(score: number): void {
  if (score <= bestScore()) return;
  try {
    storage.setItem(KEY, String(score));
  } catch (error) {
    log.warn('The best score is lost with the game', error);
  }
}
