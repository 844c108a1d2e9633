import { Time } from '#game/framework/time/Time';

const DEFAULT_NAME = 'default';

/** Named cooldowns. */
export class CDManage {
  /** Duration of each cooldown. */
  limt: Record<string, number> = { [DEFAULT_NAME]: 1 };
  /** Remaining time of each cooldown, or the time at which `CheckStamp` last returned true. */
  arr: Record<string, number> = {};

  constructor(lengths: Record<string, number> = {}) {
    Object.assign(this.limt, lengths);
  }

  Check(name = DEFAULT_NAME): boolean {
    return !((this.arr[name] ?? 0) > 0);
  }

  Set(name = DEFAULT_NAME, value = this.limt[name] ?? 0): void {
    this.arr[name] = value;
  }

  /** Returns whether the cooldown is over. If so, it is restarted. */
  CheckAndSet(name = DEFAULT_NAME): boolean {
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
   * Returns whether the cooldown's duration has passed since the last time this returned true. Uses the server's clock,
   * so no updates are necessary.
   */
  CheckStamp(name = DEFAULT_NAME): boolean {
    const now = Time.serverTime;
    const isReady = now - (this.arr[name] ?? 0) > (this.limt[name] ?? 0);
    if (isReady) this.arr[name] = now;
    return isReady;
  }

  Clear(name = DEFAULT_NAME): void {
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
