/** The random number generator of a fight. The same seed always produces the same numbers. */
export class Random {
  readonly iRandomMax = 2e11;

  constructor(public seed = 0) {}

  /** Returns the next number in [0, 1). */
  random(): number {
    this.seed = (9301 * this.seed + 49297) % 233280;
    return this.seed / 233280;
  }

  /**
   * Returns a whole number from a to b, or from 0 to a if b is omitted. The two ends are only half as likely as the
   * numbers between them.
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

  /** Returns 1 in k of n cases, otherwise 0. */
  randomOdds(n: number, k: number): number {
    return this.randomRange(n) < k ? 1 : 0;
  }

  /** Reduces the list in place to n random elements. A list that is too short stays unchanged. */
  getRandomSDiffInArray(list: unknown[], n: number): void {
    if (list.length < n || list.length === 1) return;
    for (let i = 0; i < n; i++) {
      const other = this.randomInt(i, list.length - 1);
      [list[i], list[other]] = [list[other], list[i]];
    }
    list.length = n;
  }
}
