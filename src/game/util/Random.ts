/** A random number generator for fights. The same seed always produces the same numbers. */
export class Random {
  readonly iRandomMax = 2e11;

  constructor(public seed = 0) {}

  /** Returns the next random number from 0 to 1, excluding 1. */
  random(): number {
    this.seed = (9301 * this.seed + 49297) % 233280;
    return this.seed / 233280;
  }

  /**
   * Returns a random whole number from a to b, or from 0 to a if b is omitted. The lowest and the highest number are
   * only half as likely as the others.
   */
  randomInt(a: number, b?: number): number {
    return Math.round(this.randomDouble(a, b));
  }

  randomDouble(a: number, b?: number): number {
    const [from, to] = b === undefined ? [0, a] : [a, b];
    return from + this.random() * (to - from);
  }

  randomRange(n: number): number {
    return this.randomInt(0, this.iRandomMax) % n;
  }

  /** Returns 1 with a probability of k / n, otherwise 0. */
  randomOdds(n: number, k: number): number {
    return this.randomRange(n) < k ? 1 : 0;
  }

  /** Reduces the list in place to n random elements. If the list has fewer elements, it stays unchanged. */
  getRandomSDiffInArray(list: unknown[], n: number): void {
    if (list.length < n || list.length === 1) return;
    for (let i = 0; i < n; i++) {
      const other = this.randomInt(i, list.length - 1);
      [list[i], list[other]] = [list[other], list[i]];
    }
    list.length = n;
  }
}
