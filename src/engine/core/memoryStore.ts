import type { Platform } from './platform';

/** Creates a storage whose entries are lost when the game ends. */
export function createMemoryStore(entries = new Map<string, string>()): Platform['store'] {
  return {
    get: (key) => entries.get(key) ?? null,
    set: (key, value) => void entries.set(key, value),
    remove: (key) => void entries.delete(key),
    keys: () => [...entries.keys()],
  };
}
