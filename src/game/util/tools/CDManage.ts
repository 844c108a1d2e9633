import { Time } from '#game/framework/time/Time';

const DEFAULT_COOLDOWN_NAME = 'default';

/** A set of cooldowns that are identified by name. The game doesn't use this class yet. */
export class CDManage {
  /** Duration of each cooldown in seconds. */
  limt: Record<string, number> = { [DEFAULT_COOLDOWN_NAME]: 1 };
  /** Remaining seconds of each cooldown. `CheckStamp` instead stores the server time at which it last returned true. */
  arr: Record<string, number> = {};

  constructor(lengths: Record<string, number> = {}) {
    Object.assign(this.limt, lengths);
  }

  Check(name = DEFAULT_COOLDOWN_NAME): boolean {
    return !((this.arr[name] ?? 0) > 0);
  }

  Set(name = DEFAULT_COOLDOWN_NAME, value = this.limt[name] ?? 0): void {
    this.arr[name] = value;
  }

  /** Returns whether the cooldown is over, and restarts it if so. */
  CheckAndSet(name = DEFAULT_COOLDOWN_NAME): boolean {
    const isReady = this.Check(name);
    if (isReady) this.Set(name);
    return isReady;
  }

  CheckAndUpdate(name: string, dt: number): boolean {
    const isReady = this.CheckAndSet(name);
    if (!isReady) this.arr[name] -= dt;
    return isReady;
  }

  /**
   * Returns whether the cooldown is over, and restarts it if so. Unlike the other methods, this one uses the server's
   * clock, so it works without `CheckAndUpdate`.
   */
  CheckStamp(name = DEFAULT_COOLDOWN_NAME): boolean {
    const now = Time.serverTime;
    const isReady = now - (this.arr[name] ?? 0) > (this.limt[name] ?? 0);
    if (isReady) this.arr[name] = now;
    return isReady;
  }

  Clear(name = DEFAULT_COOLDOWN_NAME): void {
    this.arr[name] = 0;
  }

  InitItem(name: string, length: number): void {
    this.limt[name] = length;
  }

  Del(name: string): void {
    delete this.limt[name];
    delete this.arr[name];
  }

  OnUpdate(dt: number): void {
    for (const name of Object.keys(this.arr)) this.arr[name] -= dt;
  }

  Reset(): void {
    for (const name of Object.keys(this.arr)) this.Set(name);
  }

  ClearAll(): void {
    for (const name of Object.keys(this.arr)) this.Clear(name);
  }
}
