import { Skeleton } from '#engine';
import { mgr } from './current';

/** The keys of the speed selector. */
export type SpeedKey = 1 | 2 | 4;

/** Speeds up the fight's time and every figure; without a fight, figures go back to their own pace. */
export function setGameSpeed(key: number = 1): void {
  const speed = mgr?.GameSpeedSetting[key as SpeedKey] ?? 1;
  if (mgr?.gameSpeed === speed) return;
  if (mgr) mgr.gameSpeed = speed;
  Skeleton.globalTimeScale = speed;
}
