import { log } from '#engine';
import { MinSortList } from '#game/framework/collections/MinSortList';

/** The target of a timer. Its timers stop running when `areTimersStopped` becomes true. */
export interface TimerOwner {
  readonly areTimersStopped?: boolean;
}

/** A timer in a queue. Timer objects are never reused, so callers can safely store them. */
export class Watcher {
  tag: string | null = null;

  constructor(
    readonly id: number,
    public nextTime: number,
    readonly delay: number,
    /** Remaining runs. -1 means unlimited, and 0 means that the timer has finished. */
    public times: number,
    private _func: ((args: never) => unknown) | null,
    private args: unknown,
    private _target: object | null,
  ) {}

  get enable(): boolean {
    return this.times !== 0 && !(this._target as TimerOwner | null)?.areTimersStopped;
  }

  setTag(tag: string): this {
    this.tag = tag;
    return this;
  }

  /** Cancels the timer. If `fireFirst` is true, the callback is called one last time. */
  cancel(fireFirst = false): void {
    if (fireFirst) this._callBack();
    this.times = 0;
    this._func = this._target = this.tag = null;
    this.args = null;
  }

  _callBack(): void {
    if (!this.enable) return;
    if (this.times > 0) this.times--;
    try {
      this._func?.call(this._target, this.args as never);
    } catch (error) {
      log.report(`Timer ${this.id} ${this._func?.name ?? ''}`, error);
    }
  }

  toString(): string {
    const call = this.args == null ? ` func: ${this._func}` : ` argfunc: ${this._func} ${this.args}`;
    return `[Watcher] index:${this.id} time: ${this.nextTime} times: ${this.times}${call}`;
  }
}

/**
 * Maximum number of timers that run in one update. The others have to wait, so that an endless timer without a delay
 * can't freeze the game.
 */
const MAX_TIMERS_PER_UPDATE = 2001;

/** A queue of timers with its own clock, which only advances when its owner calls `onUpdate`. */
export class TimeDelay {
  private _time = 0;
  private _index = 1;
  private readonly _watchers = new MinSortList<Watcher>((a, b) => a.nextTime - b.nextTime);

  get time(): number {
    return this._time;
  }

  get watchers(): MinSortList<Watcher> {
    return this._watchers;
  }

  /**
   * Calls `callback(args)` on `target` every `seconds` seconds until it has been called `times` times, or forever if
   * `times` is -1.
   */
  delay<A = null>(
    seconds: number,
    callback: (args: A) => unknown,
    args: A | null = null,
    target: object | null = null,
    times = 1,
  ): Watcher | undefined {
    if (!callback || !(seconds >= 0)) return undefined;
    this._index++;
    const runs = times < 0 ? -1 : times;
    const watcher = new Watcher(this._index, this._time + seconds, seconds, runs, callback, args, target);
    this._watchers.add(watcher);
    return watcher;
  }

  doCancel(watcher: Watcher | null | undefined): void {
    watcher?.cancel();
  }

  cancelBy(id: number | null | undefined): void {
    if (id) this._watchers.frist((watcher) => watcher.id === id)?.cancel();
  }

  cancelByTag(tag: string): void {
    this._watchers.frist((watcher) => watcher.tag === tag)?.cancel();
  }

  /** Cancels all timers, and restarts their ids from 1. */
  reset(): void {
    this._index = 0;
    this._watchers.clear((watcher) => watcher.cancel());
  }

  destroy(): void {
    this.reset();
  }

  onUpdate(dt: number): void {
    this._time += dt;
    for (let count = 0; count < MAX_TIMERS_PER_UPDATE; count++) {
      const first = this._watchers.peek();
      if (!first || first.nextTime > this._time) return;
      // The timer stays in the queue while it runs, so that its own callback can cancel it.
      first._callBack();
      if (this._watchers.peek() !== first) continue;
      this._watchers.pop();
      if (!first.enable) continue;
      // Schedule the next run relative to the time when this run was due, not when it happened. A repeating timer then
      // catches up after a long frame.
      first.nextTime += first.delay;
      this._watchers.add(first);
    }
  }
}
