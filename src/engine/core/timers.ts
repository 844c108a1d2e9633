import type { ComponentLifecycle } from './componentLifecycle';
import { log } from './log';
import { RunningItemList } from './runningItemList';
import { frameCounters, TIME_TOLERANCE_SECONDS } from './scheduler';

/** A callback that was scheduled by a component. */
export interface Timer {
  readonly owner: ComponentLifecycle;
  readonly callback: (dt: number) => void;
  readonly interval: number;
  runsLeft: number;
  /** Value of `elapsed` at which the next run is due. */
  delay: number;
  elapsed: number;
  readonly startFrameNumber: number;
  /**
   * True while the component is disabled. The timer continues when the component is enabled again. Timers that start
   * while the component is disabled aren't paused.
   */
  isPaused: boolean;
  isDone: boolean;
}

export const timers = new RunningItemList<Timer>(updateTimer);

export function startTimer(
  owner: ComponentLifecycle,
  callback: (dt: number) => void,
  interval: number,
  runsLeft: number,
  delay: number,
): void {
  const timer: Timer = {
    owner,
    callback,
    interval,
    runsLeft,
    delay: delay > 0 ? delay : interval,
    elapsed: 0,
    startFrameNumber: frameCounters.frame,
    isPaused: false,
    isDone: false,
  };
  timers.add(timer);
  owner.timers ??= [];
  owner.timers.push(timer);
}

function updateTimer(timer: Timer, dt: number): void {
  if (timer.isPaused || timer.startFrameNumber === frameCounters.frame || timer.owner.node.isBeingDestroyed)
    return;
  timer.elapsed += dt;
  if (timer.elapsed + TIME_TOLERANCE_SECONDS < timer.delay) return;
  const elapsed = timer.elapsed;
  // A timer runs at most once per frame. After a long frame, missed runs are skipped, and only the remaining time
  // counts towards the next run.
  timer.elapsed = timer.interval > 0 ? (elapsed - timer.delay) % timer.interval : 0;
  timer.delay = timer.interval;
  timer.runsLeft--;
  if (timer.runsLeft <= 0) timer.owner.removeTimer(timer);
  try {
    timer.callback.call(timer.owner.component, elapsed);
  } catch (error) {
    log.report(`${timer.owner.debugName}, timer`, error);
  }
}
