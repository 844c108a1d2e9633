import type { Watcher } from '#game/framework/time/TimeDelay';
import { mgr } from './currentWorld';

/** Calls the function once after `delay` seconds of game time. 0 means at the next timer update of the fight. */
export function timerOnce(
  callback: () => void,
  delay = 0,
  target: object | null = null,
): Watcher | undefined {
  return mgr!.timeDelay.delay(delay, callback, null, target);
}

/** Calls the function `count` times (-1 = forever), every `interval` seconds of game time. */
export function timer(
  callback: () => void,
  interval: number,
  count = 0,
  target: object | null = null,
): Watcher | undefined {
  return mgr!.timeDelay.delay(interval, callback, null, target, count);
}
