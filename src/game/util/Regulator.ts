import { Time } from '#game/framework/time/Time';

/** Says yes so many times a second of game time; rate 0 always does, a negative one never. */
export class Regulator {
  /** Seconds between two times that it says yes. */
  private readonly period: number;
  private next = Time.time + 0.01;

  constructor(rate = 60) {
    this.period = rate === 0 ? 0 : 1 / rate;
  }

  isReady(): boolean {
    if (this.period <= 0) return this.period === 0;
    if (Time.time < this.next) return false;
    this.reset();
    return true;
  }

  reset(): void {
    this.next = Time.time + this.period;
  }
}
