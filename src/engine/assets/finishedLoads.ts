import { frameHooks } from '../core/frameHooks';
import { guard } from '../core/log';

/**
 * Loads end whenever the network likes; their callers hear of it at the start of a later frame, so that no
 * completion runs inside the call that asked for it or between two frames.
 */
const finished: (() => void)[] = [];
const running = new Set<Promise<void>>();

export const finishedLoads = {
  /** Seconds of play: none pass while the player is away, as no frame runs. */
  seconds: 0,

  get idle(): boolean {
    return running.size === 0 && finished.length === 0;
  },

  /** Calls back in a later frame. */
  deliver(callback: () => void): void {
    finished.push(callback);
  },

  /** Ends when frames have run for so many seconds. */
  async pause(length: number): Promise<void> {
    const end = finishedLoads.seconds + length;
    while (finishedLoads.seconds < end) await new Promise<void>(finishedLoads.deliver);
  },

  /** The loader isn't idle before the job ends, which tells its caller through `deliver`. */
  async watch(start: () => Promise<void>): Promise<void> {
    const job = start();
    running.add(job);
    await job;
    running.delete(job);
  },

  clear(): void {
    running.clear();
    finished.length = 0;
  },
};

frameHooks.loads.push((dt) => {
  finishedLoads.seconds += dt;
  if (finished.length > 0) for (const callback of finished.splice(0)) guard('after a load', callback);
});
