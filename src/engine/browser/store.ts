import type { Host } from '../core/host';
import { log } from '../core/log';

/** The browser's storage; where it is forbidden, texts last until the page is closed. */
export function openStore(): Host['store'] {
  const disk = openDisk();
  if (disk) {
    return {
      get: (key) => disk.getItem(key),
      set: (key, value) => disk.setItem(key, value),
      remove: (key) => disk.removeItem(key),
      keys: () => Object.keys(disk),
    };
  }
  const memory = new Map<string, string>();
  return {
    get: (key) => memory.get(key) ?? null,
    set: (key, value) => void memory.set(key, value),
    remove: (key) => void memory.delete(key),
    keys: () => [...memory.keys()],
  };
}

function openDisk(): Storage | null {
  try {
    return window.localStorage;
  } catch (error) {
    log.warn('This browser keeps no data between visits.', error);
    return null;
  }
}
