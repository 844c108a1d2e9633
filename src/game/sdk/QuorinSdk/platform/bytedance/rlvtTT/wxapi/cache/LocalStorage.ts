import { host, log } from '#engine';

/** The reports' own entries, beside those of the game: what the player stores goes into his cloud save, these don't. */
export class LocalStorage {
  /** What can't be read is missing: no report may keep the platform from starting. */
  static getItem(key: string): string | null {
    try {
      return host.store.get(key);
    } catch {
      log.info(`${key} could not be read`);
      return null;
    }
  }

  static setItem(key: string, value: string | number): void {
    try {
      host.store.set(key, String(value));
    } catch {
      log.info(`No room for ${key}`);
    }
  }

  static removeItem(key: string): void {
    host.store.remove(key);
  }
}

/** Where there is no page, the same entries stand in the host's own storage. */
export const StorageSync = LocalStorage;
