/** A list that is always in ascending order; of equals the earlier added stands first. */
export class MinSortList<T> {
  private readonly _element: T[] = [];

  constructor(private readonly _compareEv: (a: T, b: T) => number) {}

  get element(): readonly T[] {
    return this._element;
  }

  get count(): number {
    return this._element.length;
  }

  add(x: T): void {
    // Most items are due later than what waits, so the search starts at the end.
    this._element.push(x);
    this.sortDown(this._element.length - 1, x);
  }

  pop(): T | undefined {
    return this._element.shift();
  }

  peek(): T | undefined {
    return this._element[0];
  }

  has(x: T): boolean {
    return this._element.includes(x);
  }

  frist(test: ((x: T) => boolean) | null | undefined, context: unknown = null): T | undefined {
    return test ? this._element.find(test, context) : undefined;
  }

  clear(visit?: ((x: T) => void) | null, context: unknown = null): void {
    const gone = this._element.splice(0);
    if (visit) for (const x of gone) visit.call(context, x);
  }

  /** Moves x from `index` toward the front, past everything greater. */
  sortDown(index: number, x: T): void {
    const list = this._element;
    let place = index;
    for (; place > 0 && this._compareEv(list[place - 1], x) > 0; place--) list[place] = list[place - 1];
    list[place] = x;
  }

  /** Moves x from `index` toward the back, past everything smaller. */
  sortUp(index: number, x: T): void {
    const list = this._element;
    let place = index;
    for (; place < list.length - 1 && this._compareEv(list[place + 1], x) < 0; place++)
      list[place] = list[place + 1];
    list[place] = x;
  }

  toString(): string {
    return this._element.join('\n');
  }
}
