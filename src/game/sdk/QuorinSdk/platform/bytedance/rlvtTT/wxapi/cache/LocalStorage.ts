import { log, platform } from '#engine';

/**
 * The storage for the reports. It is separate from the game's storage, because all data in the game's storage is copied
 * to the cloud save.
 */
export class LocalStorage {
  /**
   * Returns null if the entry can't be read. This doesn't throw an error, because problems with the reports must never
   * prevent the game from starting.
   */
  static getItem(key: string): string | null {
    try {
      return platform.store.get(key);
    } catch {
      log.info(`${key} could not be read`);
      return null;
    }
  }

  static setItem(key: string, value: string | number): void {
    try {
      platform.store.set(key, String(value));
    } catch {
      log.info(`${key} could not be saved`);
    }
  }

  static removeItem(key: string): void {
    platform.store.remove(key);
  }
}

/** Alias of `LocalStorage` for platforms without a web page. */
export const StorageSync = LocalStorage;
