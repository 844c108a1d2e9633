/** The fight's generator: the same seed gives the same numbers. */
export class Random {
  readonly iRandomMax = 2e11;

  constructor(public seed = 0) {}

  /** The next number in [0, 1). */
  random(): number {
    this.seed = (9301 * this.seed + 49297) % 233280;
    return this.seed / 233280;
  }

  /** A whole number from a to b; the ends come half as often as those between. One argument: from 0 to it. */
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

  /** 1 in k of n cases, else 0. */
  randomOdds(n: number, k: number): number {
    return this.randomRange(n) < k ? 1 : 0;
  }

  /** Leaves n elements, drawn at random, in place; a list that is too short stays as it is. */
  getRandomSDiffInArray(list: unknown[], n: number): void {
    if (list.length < n || list.length === 1) return;
    for (let i = 0; i < n; i++) {
      const other = this.randomInt(i, list.length - 1);
      [list[i], list[other]] = [list[other], list[i]];
    }
    list.length = n;
  }
}
