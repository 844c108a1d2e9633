import type { Watcher } from '#game/framework/time/TimeDelay';
import { mgr } from './currentWorld';

/**
 * Calls the function once after `delay` seconds of game time. With a delay of 0, it is called at the next timer update
 * of the fight.
 */
export function timerOnce(
  callback: () => void,
  delay = 0,
  target: object | null = null,
): Watcher | undefined {
  return mgr!.timeDelay.delay(delay, callback, null, target);
}

/** Calls the function every `interval` seconds of game time, `count` times in total (-1 = forever). */
export function timer(
  callback: () => void,
  interval: number,
  count = 0,
  target: object | null = null,
): Watcher | undefined {
  return mgr!.timeDelay.delay(interval, callback, null, target, count);
}
