import { Skeleton } from '#engine';
import { mgr } from './currentWorld';

/** The speeds that the player can select. `GameSpeedSetting` defines how fast the fight runs at each of them. */
export type GameSpeedKey = 1 | 2 | 4;

/** Duration of the slow motion at the end of a fight, in seconds of real time. */
const SLOW_MOTION_SECONDS = 1;
/**
 * Time scale of skeletons in slow motion. It is higher than the time scale of the fight, so that skeletons still move
 * visibly.
 */
const SLOW_MOTION_SKELETON_SPEED = 0.35;

/**
 * Slows the fight down almost to a standstill, so that the player can watch the final hit. `gameSecondsLeft` is
 * the time until the fight ends.
 */
export function startSlowMotion(gameSecondsLeft: number): void {
  if (!mgr) return;
  mgr.gameSpeed = gameSecondsLeft / SLOW_MOTION_SECONDS;
  Skeleton.globalTimeScale = SLOW_MOTION_SKELETON_SPEED;
}

/** Sets the speed of the fight and of all skeletons. Outside of fights, skeletons return to normal speed. */
export function setGameSpeed(key: number = 1): void {
  const speed = mgr?.GameSpeedSetting[key as GameSpeedKey] ?? 1;
  if (mgr?.gameSpeed === speed) return;
  if (mgr) mgr.gameSpeed = speed;
  Skeleton.globalTimeScale = speed;
}
