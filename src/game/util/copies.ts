import { deepCopy } from './functions/lists';

declare global {
  var copy: <T>(value: T) => T;
  var GameDeepCopy: <T>(value: T) => T;
}

/** Returns a new list or object with the same elements. The elements themselves aren't copied. */
function shallowCopy<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value;
  return (Array.isArray(value) ? [...value] : { ...value }) as T;
}

globalThis.copy = shallowCopy;
globalThis.GameDeepCopy = deepCopy;
