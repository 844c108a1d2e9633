/** Short members that game code uses on the language's own types. */
declare global {
  interface Array<T> {
    /** Removes the first match; false when there is none. */
    delete(item: T): boolean;
    /** Appends the item unless it is there. */
    add(item: T): this;
    /** From the last to the first, so the visitor may remove what it is given. */
    forReverse(visitor: (item: T, index: number) => void): void;
    /** Consecutive groups; the last one is filled up with empty slots. */
    splitInPairs(size: number): T[][];
    /** Appends the value until the array has the length. */
    fillUp(length: number, value: T): this;
    /** The last item; writes are ignored. */
    lastVal: T | undefined;
  }
  interface Date {
    /** Local month and day without leading zeros: "3-7". */
    getMonthDay(): string;
  }
  interface Number {
    /** Rounded to that many decimals. */
    getFixed(decimals?: number): number;
  }
}

/** Not enumerable, so loops over keys do not meet them. */
function extend(prototype: object, members: object): void {
  for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(members))) {
    Object.defineProperty(prototype, name, { ...member, enumerable: false });
  }
}

extend(Array.prototype, {
  delete(this: unknown[], item: unknown): boolean {
    const at = this.indexOf(item);
    if (at >= 0) this.splice(at, 1);
    return at >= 0;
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

extend(Date.prototype, {
  getMonthDay(this: Date): string {
    return `${this.getMonth() + 1}-${this.getDate()}`;
  },
});

extend(Number.prototype, {
  getFixed(this: number, decimals = 2): number {
    return Number(this.toFixed(decimals));
  },
});

export {};
