/** A list that is always sorted in ascending order. Equal items stay in the order in which they were added. */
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
    // New items usually belong near the end, so the search starts there.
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
    const removed = this._element.splice(0);
    if (visit) for (const x of removed) visit.call(context, x);
  }

  /** Moves x from `index` towards the front, past all greater items. */
  sortDown(index: number, x: T): void {
    const list = this._element;
    let position = index;
    for (; position > 0 && this._compareEv(list[position - 1], x) > 0; position--)
      list[position] = list[position - 1];
    list[position] = x;
  }

  /** Moves x from `index` towards the back, past all smaller items. */
  sortUp(index: number, x: T): void {
    const list = this._element;
    let position = index;
    for (; position < list.length - 1 && this._compareEv(list[position + 1], x) < 0; position++)
      list[position] = list[position + 1];
    list[position] = x;
  }

  toString(): string {
    return this._element.join('\n');
  }
}
