import { Time } from '#game/framework/time/Time';

/**
 * Limits how often something happens. `isReady` returns true up to `rate` times per second of game time. A rate of 0
 * means no limit, and a negative rate means never. The game doesn't use this class yet.
 */
export class Regulator {
  /** Minimum number of seconds before `isReady` returns true again. */
  private readonly intervalSeconds: number;
  private nextTime = Time.time + 0.01;

  constructor(rate = 60) {
    this.intervalSeconds = rate === 0 ? 0 : 1 / rate;
  }

  isReady(): boolean {
    if (this.intervalSeconds <= 0) return this.intervalSeconds === 0;
    if (Time.time < this.nextTime) return false;
    this.reset();
    return true;
  }

  reset(): void {
    this.nextTime = Time.time + this.intervalSeconds;
  }
}
