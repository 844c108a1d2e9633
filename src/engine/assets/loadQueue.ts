import { frameHooks } from '../core/frameHooks';
import { runSafely } from '../core/log';

/**
 * Callbacks of finished loads. They run at the start of a later frame, because a load may finish at any time, even
 * within the call that started it.
 */
const finishedLoadCallbacks: (() => void)[] = [];
const activeLoads = new Set<Promise<void>>();

export const loadQueue = {
  /** Elapsed time in seconds. It pauses while the game is in the background, because no frames run then. */
  elapsedSeconds: 0,

  get isIdle(): boolean {
    return activeLoads.size === 0 && finishedLoadCallbacks.length === 0;
  },

  /** Runs the callback in a later frame. */
  runInLaterFrame(callback: () => void): void {
    finishedLoadCallbacks.push(callback);
  },

  /** Resolves after the given number of seconds. Time that the game spends in the background doesn't count. */
  async waitSeconds(seconds: number): Promise<void> {
    const end = loadQueue.elapsedSeconds + seconds;
    while (loadQueue.elapsedSeconds < end) await new Promise<void>(loadQueue.runInLaterFrame);
  },

  /**
   * Starts loading something. The loader counts as busy until the promise of `start` resolves. `start` has to report
   * its result through `runInLaterFrame`.
   */
  async startLoad(start: () => Promise<void>): Promise<void> {
    const job = start();
    activeLoads.add(job);
    await job;
    activeLoads.delete(job);
  },

  clear(): void {
    activeLoads.clear();
    finishedLoadCallbacks.length = 0;
  },
};

frameHooks.loads.push((dt) => {
  loadQueue.elapsedSeconds += dt;
  if (finishedLoadCallbacks.length > 0)
    for (const callback of finishedLoadCallbacks.splice(0)) runSafely('after a load', callback);
});
