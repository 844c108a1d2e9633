/**
 * Adds standard functions that the oldest supported phones lack. These are all functions after ES2021 that `lib` in
 * `src/tsconfig.json` allows. The compiler reports the use of any others. This file must be imported before all other
 * code.
 */
type List = unknown[];

const arrayPolyfills = {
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
    return this[arrayPolyfills.findLastIndex.call(this, test)];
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

function addMissingMethods(owner: object, functions: object): void {
  for (const [name, value] of Object.entries(functions)) {
    if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
  }
}

addMissingMethods(Array.prototype, {
  ...arrayPolyfills,
  toSpliced(this: List, ...change: [start: number, deleted: number, ...added: List]) {
    const copy = this.slice();
    copy.splice(...change);
    return copy;
  },
});
/** All typed arrays, such as `Float32Array`, inherit from this prototype. */
addMissingMethods(Object.getPrototypeOf(Int8Array.prototype), arrayPolyfills);
addMissingMethods(String.prototype, { at: arrayPolyfills.at });
addMissingMethods(Object, {
  hasOwn: (owner: object, name: PropertyKey) => Object.getOwnPropertyDescriptor(owner, name) !== undefined,
});

export {};
