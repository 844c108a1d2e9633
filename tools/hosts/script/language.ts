const namesIn = (text: string): string[] => text.trim().split(/\s+/);

/** What hosts have beside the language itself. */
const KEPT = namesIn(`
  console setTimeout clearTimeout setInterval clearInterval requestAnimationFrame cancelAnimationFrame
`);
const LANGUAGE = namesIn(`
  Object Function Array Number Boolean String Symbol BigInt Date Promise RegExp JSON Math Intl Proxy Reflect
  Error AggregateError EvalError RangeError ReferenceError SyntaxError TypeError URIError
  Map Set WeakMap WeakSet ArrayBuffer DataView Atomics Uint8Array Int8Array Uint16Array Int16Array Uint32Array Int32Array
  Float32Array Float64Array Uint8ClampedArray BigInt64Array BigUint64Array
  parseFloat parseInt isNaN isFinite Infinity NaN undefined globalThis
  decodeURI decodeURIComponent encodeURI encodeURIComponent escape unescape
`);

/** Takes everything away that browsers add to the language, so that whoever looks for it fails at once and by name. */
export function leaveTheLanguage(scope: object, without: string[]): void {
  const kept = new Set([...KEPT, ...LANGUAGE].filter((name) => !without.includes(name)));
  for (let owner = scope; owner !== Object.prototype; owner = Object.getPrototypeOf(owner)) {
    for (const name of Object.getOwnPropertyNames(owner)) {
      if (!kept.has(name)) Reflect.deleteProperty(owner, name);
    }
  }
}

const NEWER: [owner: object, ...names: string[]][] = [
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

/** Takes away what old phones lack of the language itself; no host here has ever had `WeakRef`. */
export function ageTheLanguage(): void {
  for (const [owner, ...names] of NEWER) for (const name of names) Reflect.deleteProperty(owner, name);
}
