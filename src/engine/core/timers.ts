import type { ComponentLife } from './componentLife';
import { FrameList } from './frameList';
import { log } from './log';
import { clock, TIME_SLACK } from './scheduler';

/** A callback that a component asked for. */
export interface Timer {
  readonly owner: ComponentLife;
  readonly callback: (dt: number) => void;
  readonly interval: number;
  /** Runs that are left. */
  runs: number;
  /** Length of the current wait. */
  due: number;
  elapsed: number;
  readonly bornInFrame: number;
  /** Held timers wait for their component to be enabled again. */
  isHeld: boolean;
  isOver: boolean;
}

export const timers = new FrameList<Timer>(advance);

export function startTimer(
  owner: ComponentLife,
  callback: (dt: number) => void,
  interval: number,
  runs: number,
  delay: number,
): void {
  const timer: Timer = {
    owner,
    callback,
    interval,
    runs,
    due: delay > 0 ? delay : interval,
    elapsed: 0,
    bornInFrame: clock.frame,
    isHeld: false,
    isOver: false,
  };
  timers.add(timer);
  owner.timers ??= [];
  owner.timers.push(timer);
}

function advance(timer: Timer, dt: number): void {
  if (timer.isHeld || timer.bornInFrame === clock.frame || timer.owner.node!.isLeaving) return;
  timer.elapsed += dt;
  if (timer.elapsed + TIME_SLACK < timer.due) return;
  const passed = timer.elapsed;
  // At most one run a frame: only what is left below one interval counts toward the next.
  timer.elapsed = timer.interval > 0 ? (passed - timer.due) % timer.interval : 0;
  timer.due = timer.interval;
  timer.runs--;
  if (timer.runs <= 0) timer.owner.endTimer(timer);
  try {
    timer.callback.call(timer.owner.component, passed);
  } catch (error) {
    log.report(`${timer.owner.where}, timer`, error);
  }
}
