/** Convenience methods that game code uses on built-in types. */
declare global {
  interface Array<T> {
    /** Removes the first occurrence of the item. Returns false if there is none. */
    delete(item: T): boolean;
    /** Appends the item unless the array already contains it. */
    add(item: T): this;
    /** Calls the visitor for each item, from last to first. The visitor may remove the current item. */
    forReverse(visitor: (item: T, index: number) => void): void;
    /** Splits the array into groups of the given size. The last group is padded with empty slots. */
    splitInPairs(size: number): T[][];
    /** Appends the value repeatedly until the array has the given length. */
    fillUp(length: number, value: T): this;
    /** The last item, or undefined if the array is empty. Assignments are ignored. */
    lastVal: T | undefined;
  }
  interface Date {
    /** Returns the local month and day without leading zeros, for example "3-7". */
    getMonthDay(): string;
  }
  interface Number {
    /** Rounds the number to the given number of decimal places. Default: 2. */
    getFixed(decimals?: number): number;
  }
}

/** Adds members to a prototype. They aren't enumerable, so `for...in` loops skip them. */
function extendPrototype(prototype: object, members: object): void {
  for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(members))) {
    Object.defineProperty(prototype, name, { ...member, enumerable: false });
  }
}

extendPrototype(Array.prototype, {
  delete(this: unknown[], item: unknown): boolean {
    const index = this.indexOf(item);
    if (index >= 0) this.splice(index, 1);
    return index >= 0;
  },

  add(this: unknown[], item: unknown): unknown[] {
    if (!this.includes(item)) this.push(item);
    return this;
  },

  forReverse(this: unknown[], visitor: (item: unknown, index: number) => void): void {
    for (let i = this.length - 1; i >= 0; i--) visitor(this[i], i);
  },

  splitInPairs(this: unknown[], size: number): unknown[][] {
    const groups: unknown[][] = [];
    for (let i = 0; i < this.length; i += size) {
      const group = this.slice(i, i + size);
      group.length = size;
      groups.push(group);
    }
    return groups;
  },

  fillUp(this: unknown[], length: number, value: unknown): unknown[] {
    while (this.length < length) this.push(value);
    return this;
  },

  get lastVal(): unknown {
    return (this as unknown as unknown[]).at(-1);
  },

  set lastVal(_value: unknown) {},
});

extendPrototype(Date.prototype, {
  getMonthDay(this: Date): string {
    return `${this.getMonth() + 1}-${this.getDate()}`;
  },
});

extendPrototype(Number.prototype, {
  getFixed(this: number, decimals = 2): number {
    return Number(this.toFixed(decimals));
  },
});

export {};
