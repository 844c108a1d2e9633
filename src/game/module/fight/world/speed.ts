import { Skeleton } from '#engine';
import { mgr } from './current';

/** The keys of the speed selector. */
export type SpeedKey = 1 | 2 | 4;

/** Real seconds that the fight's last moments are stretched to. */
const LAST_SECOND = 1;
/** Figures stay in motion. */
const SLOW_FIGURES = 0.35;

/** Time almost stands still: the last blow is worth seeing. `left` is the game time until the fight ends. */
export function slowMotion(left: number): void {
  if (!mgr) return;
  mgr.gameSpeed = left / LAST_SECOND;
  Skeleton.globalTimeScale = SLOW_FIGURES;
}

/** Speeds up the fight's time and every figure; without a fight, figures go back to their own pace. */
export function setGameSpeed(key: number = 1): void {
  const speed = mgr?.GameSpeedSetting[key as SpeedKey] ?? 1;
  if (mgr?.gameSpeed === speed) return;
  if (mgr) mgr.gameSpeed = speed;
  Skeleton.globalTimeScale = speed;
}
