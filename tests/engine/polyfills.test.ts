/*
 * Compares the native results of sample calls with those of the replacements that
 * #engine/polyfills installs, within one process. The table drives the whole sequence: the native
 * property descriptors are saved while the module loads, then the test records the native results,
 * deletes the functions and imports the replacements, and finally afterAll puts the native
 * functions back.
 */
import { afterAll, expect, it } from 'vitest';

/**
 * Functions that older JavaScript engines lack, each with a sample call. The test compares the results of the engine's
 * own implementation with those of the game's replacement.
 */
const POLYFILLED_FUNCTIONS: [owner: object, name: string, ask: () => unknown][] = [
  [Array.prototype, 'at', () => [-1, 0, 3, -4, 1.7].map((index) => ['a', 'b', 'c'].at(index))],
  [String.prototype, 'at', () => 'word'.at(-2)],
  [Array.prototype, 'findLast', () => [[1, 5, 7, 2].findLast((n) => n > 4), [1].findLast((n) => n > 4)]],
  [
    Array.prototype,
    'findLastIndex',
    () => [[5, 7].findLastIndex((n) => n > 4), [].findLastIndex(() => true)],
  ],
  [Array.prototype, 'toReversed', () => [1, 2, 3].toReversed()],
  [Array.prototype, 'toSorted', () => [[10, 9, 1].toSorted(), [10, 9, 1].toSorted((a, b) => a - b)]],
  [Array.prototype, 'toSpliced', () => [[1, 2, 3].toSpliced(1), [1, 2, 3].toSpliced(1, 1, 8, 9)]],
  [Array.prototype, 'with', () => [1, 2, 3].with(-1, 9)],
  [Object.getPrototypeOf(Int8Array.prototype), 'toSorted', () => new Float32Array([10, 9, 1]).toSorted()],
  [Object, 'hasOwn', () => [Object.hasOwn({ a: undefined }, 'a'), Object.hasOwn({}, 'toString')]],
];
/**
 * Every function in the table must exist natively here, since an undefined descriptor would make
 * defineProperty throw in afterAll.
 */
const nativeFunctionDescriptors = POLYFILLED_FUNCTIONS.map(
  ([owner, name]) => Object.getOwnPropertyDescriptor(owner, name)!,
);

afterAll(() => {
  for (const [i, [owner, name]] of POLYFILLED_FUNCTIONS.entries())
    Object.defineProperty(owner, name, nativeFunctionDescriptors[i]);
});

it('the replacements for functions that older JavaScript engines lack return the same results as the originals', async () => {
  const expected = POLYFILLED_FUNCTIONS.map(([, , callFunction]) => callFunction());
  for (const [owner, name] of POLYFILLED_FUNCTIONS) Reflect.deleteProperty(owner, name);
  // A static import would be hoisted and run before the deletions, while the native functions were
  // still in place.
  await import('#engine/polyfills');
  expect(POLYFILLED_FUNCTIONS.map(([, , callFunction]) => callFunction())).toEqual(expected);
  expect(Object.keys([1])).toEqual(['0']);
});
