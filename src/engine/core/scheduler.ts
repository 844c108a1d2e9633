import type { Component } from './component';
import { log } from './log';

export const Scheduler = { FOREVER: Number.POSITIVE_INFINITY } as const;

/** Forgives the rounding of many added frame times. */
export const TIME_SLACK = 1e-9;

/** Counts frames and update passes, so that what begins within one waits for the next. */
export const clock = { frame: 0, pass: 0 };

type FrameHook = 'start' | 'update' | 'lateUpdate';

/** The components that want one hook each frame: by execution order, then order of enabling. */
class HookList {
  private readonly orders: { order: number; members: Set<Component> }[] = [];

  constructor(private readonly hook: FrameHook) {}

  add(component: Component): void {
    this.membersOf(component).add(component);
  }

  remove(component: Component): void {
    this.membersOf(component).delete(component);
  }

  clear(): void {
    this.orders.length = 0;
  }

  /** Leaves out what was enabled since the pass began. */
  run(dt: number): void {
    for (const { members } of this.orders) {
      for (const component of members) {
        if (component.enabledInPass === clock.pass || component.node.isLeaving) continue;
        if (this.hook !== 'start') component.call(this.hook, dt);
        else if (members.delete(component)) component.begin();
      }
    }
  }

  private membersOf(component: Component): Set<Component> {
    const order = component.traits.order;
    let at = 0;
    while (at < this.orders.length && this.orders[at].order < order) at++;
    if (this.orders[at]?.order !== order) this.orders.splice(at, 0, { order, members: new Set() });
    return this.orders[at].members;
  }
}

export const hookLists = {
  start: new HookList('start'),
  update: new HookList('update'),
  lateUpdate: new HookList('lateUpdate'),
};

export interface Timer {
  readonly owner: Component;
  readonly callback: (dt: number) => void;
  readonly interval: number;
  /** Runs that are left. */
  runs: number;
  /** Time until the next run, counted from `elapsed` = 0. */
  due: number;
  elapsed: number;
  readonly bornInFrame: number;
  /** Held timers wait for their component to be enabled again. */
  held: boolean;
  ended: boolean;
}

/** All running component timers. */
class TimerList {
  private list: Timer[] = [];

  add(
    owner: Component,
    callback: (dt: number) => void,
    interval: number,
    repeat: number,
    delay: number,
  ): Timer {
    const timer: Timer = {
      owner,
      callback,
      interval,
      runs: repeat + 1,
      due: delay > 0 ? delay : interval,
      elapsed: 0,
      bornInFrame: clock.frame,
      held: false,
      ended: false,
    };
    this.list.push(timer);
    return timer;
  }

  step(dt: number): void {
    const { list } = this;
    const count = list.length;
    let kept = 0;
    for (let i = 0; i < count; i++) {
      const timer = list[i];
      if (!timer.ended && !timer.held && timer.bornInFrame !== clock.frame) this.advance(timer, dt);
      if (!timer.ended) list[kept++] = timer;
    }
    if (kept === count) return;
    for (let i = count; i < list.length; i++) list[kept++] = list[i];
    list.length = kept;
  }

  /** Whether a timer is running that is not endless. */
  get isWaiting(): boolean {
    return this.list.some((t) => !t.ended && !t.held && t.runs !== Scheduler.FOREVER);
  }

  clear(): void {
    this.list = [];
  }

  private advance(timer: Timer, dt: number): void {
    timer.elapsed += dt;
    if (timer.elapsed + TIME_SLACK < timer.due || timer.owner.node.isLeaving) return;
    const passed = timer.elapsed;
    // At most one run a frame; only what is left below one interval counts toward the next.
    timer.elapsed = timer.interval > 0 ? (passed - timer.due) % timer.interval : 0;
    timer.due = timer.interval;
    timer.runs--;
    if (timer.runs <= 0) timer.owner.forgetTimer(timer);
    try {
      timer.callback.call(timer.owner, passed);
    } catch (error) {
      log.report(`${timer.owner.where}, timer`, error);
    }
  }
}

export const timers = new TimerList();
