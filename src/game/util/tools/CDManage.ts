import { Time } from '#game/framework/time/Time';

const DEFAULT = 'default';

/** Cooldowns by name. */
export class CDManage {
  /** How long each lasts. */
  limt: Record<string, number> = { [DEFAULT]: 1 };
  /** What is left of each, or when it was last stamped. */
  arr: Record<string, number> = {};

  constructor(lengths: Record<string, number> = {}) {
    Object.assign(this.limt, lengths);
  }

  Check(name = DEFAULT): boolean {
    return !((this.arr[name] ?? 0) > 0);
  }

  Set(name = DEFAULT, value = this.limt[name] ?? 0): void {
    this.arr[name] = value;
  }

  /** True, and begun anew, when nothing was left. */
  CheckAndSet(name = DEFAULT): boolean {
    const isReady = this.Check(name);
    if (isReady) this.Set(name);
    return isReady;
  }

  CheckAndUpdate(name: string, dt: number): boolean {
    const isReady = this.CheckAndSet(name);
    if (!isReady) this.arr[name] -= dt;
    return isReady;
  }

  /** The same on the server's clock, without any update: true once its length has passed since the last true. */
  CheckStamp(name = DEFAULT): boolean {
    const now = Time.serverTime;
    const isReady = now - (this.arr[name] ?? 0) > (this.limt[name] ?? 0);
    if (isReady) this.arr[name] = now;
    return isReady;
  }

  Clear(name = DEFAULT): void {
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
