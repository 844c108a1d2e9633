import { log } from '../core/log';
import { createMemoryStore } from '../core/memoryStore';
import type { Platform } from '../core/platform';

/**
 * Returns the browser's storage. If the browser blocks access to it, the data is only kept until the page is closed.
 */
export function openStorage(): Platform['store'] {
  const storage = getLocalStorage();
  if (!storage) return createMemoryStore();
  return {
    get: (key) => storage.getItem(key),
    set: (key, value) => storage.setItem(key, value),
    remove: (key) => storage.removeItem(key),
    keys: () => Object.keys(storage),
  };
}

function getLocalStorage(): Storage | null {
  try {
    return window.localStorage;
  } catch (error) {
    log.warn('This browser does not save data between visits.', error);
    return null;
  }
}
