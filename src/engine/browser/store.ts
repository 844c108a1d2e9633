import type { Host } from '../core/host';
import { log } from '../core/log';

/** The browser's storage; where it is forbidden or full, texts last until the page is closed. */
export function openStore(): Host['store'] {
  const unsaved = new Map<string, string>();
  let disk: Storage | null = null;
  try {
    disk = window.localStorage;
  } catch (error) {
    log.warn('This browser keeps no data between visits.', error);
  }
  return {
    get: (key) => unsaved.get(key) ?? disk?.getItem(key) ?? null,
    set(key, value) {
      unsaved.delete(key);
      try {
        if (disk) return disk.setItem(key, value);
      } catch (error) {
        log.error(`"${key}" could not be saved: it lasts until the page is closed.`, error);
      }
      unsaved.set(key, value);
    },
    remove(key) {
      unsaved.delete(key);
      disk?.removeItem(key);
    },
    keys: () => [...new Set([...Object.keys(disk ?? {}), ...unsaved.keys()])],
  };
}
