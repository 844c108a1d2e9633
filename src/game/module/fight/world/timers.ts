import type { Watcher } from '#game/framework/time/TimeDelay';
import { mgr } from './current';

/** One run after so many seconds of the fight's own time; 0 = at the world's next timer step. */
export function timerOnce(
  callback: () => void,
  delay = 0,
  target: object | null = null,
): Watcher | undefined {
  return mgr!.timeDelay.delay(delay, callback, null, target);
}

/** `count` runs (-1 = for ever), one every `interval` seconds of the fight's own time. */
export function timer(
  callback: () => void,
  interval: number,
  count = 0,
  target: object | null = null,
): Watcher | undefined {
  return mgr!.timeDelay.delay(interval, callback, null, target, count);
}
