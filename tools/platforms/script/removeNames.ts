const splitNames = (text: string): string[] => text.trim().split(/\s+/);

/** Global names that platforms offer in addition to those of JavaScript itself. */
const PLATFORM_GLOBAL_NAMES = splitNames(`
  console setTimeout clearTimeout setInterval clearInterval requestAnimationFrame cancelAnimationFrame
`);
const JAVASCRIPT_GLOBAL_NAMES = splitNames(`
  Object Function Array Number Boolean String Symbol BigInt Date Promise RegExp JSON Math Intl Proxy Reflect
  Error AggregateError EvalError RangeError ReferenceError SyntaxError TypeError URIError
  Map Set WeakMap WeakSet ArrayBuffer DataView Atomics Uint8Array Int8Array Uint16Array Int16Array Uint32Array Int32Array
  Float32Array Float64Array Uint8ClampedArray BigInt64Array BigUint64Array
  parseFloat parseInt isNaN isFinite Infinity NaN undefined globalThis
  decodeURI decodeURIComponent encodeURI encodeURIComponent escape unescape
`);

/**
 * Removes all global names that browsers add to those of JavaScript, because mini-app platforms don't have them. Code
 * that uses one of them fails immediately, with an error that mentions the name.
 */
export function removeBrowserGlobals(scope: object, removedNames: string[]): void {
  const allowedNames = new Set(
    [...PLATFORM_GLOBAL_NAMES, ...JAVASCRIPT_GLOBAL_NAMES].filter((name) => !removedNames.includes(name)),
  );
  for (let prototype = scope; prototype !== Object.prototype; prototype = Object.getPrototypeOf(prototype)) {
    for (const name of Object.getOwnPropertyNames(prototype)) {
      if (!allowedNames.has(name)) Reflect.deleteProperty(prototype, name);
    }
  }
}

const FUNCTIONS_MISSING_IN_OLD_BROWSERS: [owner: object, ...names: string[]][] = [
  [Object, 'hasOwn'],
  [String.prototype, 'at'],
  [
    Object.getPrototypeOf(Int8Array.prototype),
    'at',
    'findLast',
    'findLastIndex',
    'toSorted',
    'toReversed',
    'with',
  ],
  [Array.prototype, 'at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with'],
];

/**
 * Removes the JavaScript functions that old phones don't have. `WeakRef` isn't listed here, because
 * `removeBrowserGlobals` removes it for all platforms.
 */
export function removeRecentJavaScriptFunctions(): void {
  for (const [prototype, ...names] of FUNCTIONS_MISSING_IN_OLD_BROWSERS)
    for (const name of names) Reflect.deleteProperty(prototype, name);
}
