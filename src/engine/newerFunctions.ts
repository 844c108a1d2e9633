/**
 * Functions of the language that the oldest phones lack. Whatever `lib` in `src/tsconfig.json` allows beyond ES2021 is
 * here, so that the compiler names what is newer still. Comes before all other code.
 */
type List = unknown[];

const forAllLists = {
  at(this: ArrayLike<unknown>, index: number) {
    const at = Math.trunc(index) || 0;
    return this[at < 0 ? this.length + at : at];
  },
  findLastIndex(this: List, test: (item: unknown, index: number, list: List) => unknown) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index, this)) index--;
    return index;
  },
  findLast(this: List, test: (item: unknown, index: number, list: List) => unknown) {
    return this[forAllLists.findLastIndex.call(this, test)];
  },
  toReversed(this: List) {
    return this.slice().reverse();
  },
  toSorted(this: List, compare?: (a: unknown, b: unknown) => number) {
    return this.slice().sort(compare);
  },
  with(this: List, index: number, value: unknown) {
    const copy = this.slice();
    copy[index < 0 ? copy.length + index : index] = value;
    return copy;
  },
};

function addMissing(owner: object, functions: object): void {
  for (const [name, value] of Object.entries(functions)) {
    if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
  }
}

addMissing(Array.prototype, {
  ...forAllLists,
  toSpliced(this: List, ...change: [start: number, deleted: number, ...added: List]) {
    const copy = this.slice();
    copy.splice(...change);
    return copy;
  },
});
/** What all lists of numbers of one kind, as `Float32Array`, have in common. */
addMissing(Object.getPrototypeOf(Int8Array.prototype), forAllLists);
addMissing(String.prototype, { at: forAllLists.at });
addMissing(Object, {
  hasOwn: (owner: object, name: PropertyKey) => Object.getOwnPropertyDescriptor(owner, name) !== undefined,
});

export {};
