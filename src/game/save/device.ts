import { Time } from '#game/framework/time/Time';
import { StorageID, TASK_STORAGE_KEYS } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

export type Entries = Map<string, StoredValue>;

/** Maximum number of retries after a failed read, one second apart. */
const MAX_READ_RETRIES = 5;

/** Retries a failed read for a few seconds, because some devices only fail briefly. */
export async function readWithRetries<T>(read: () => T): Promise<T> {
  for (let retries = MAX_READ_RETRIES; ; retries--) {
    try {
      return read();
    } catch (error) {
      if (retries === 0) throw error;
      await Time.wait(1);
    }
  }
}

/** Returns the keys under which the player's save may be stored on this device. */
export function getSaveKeys(): Set<string> {
  // Some platforms don't list all entries, so the most important ones are always included.
  const keys = new Set<string>([StorageID.UserData, StorageID.VIruRiza]);
  quorinSdk.forEachStorage((key) => {
    if (!TASK_STORAGE_KEYS.has(key)) keys.add(key);
  });
  return keys;
}

/** Reads the entries with these keys into a map. Returns the keys of entries that couldn't be read. */
export function readStoredEntries(keys: Iterable<string>, entries: Entries): Set<string> {
  const unread = new Set<string>();
  for (const key of keys) {
    try {
      const value = quorinSdk.getStorageItem(key);
      if (value !== null) entries.set(key, value);
    } catch {
      unread.add(key);
    }
  }
  return unread;
}

/**
 * Writes an entry, or removes it if the value is an empty string. Throws an error if that fails. Returns false if it
 * seems to have worked, but the entry can't be read to confirm it.
 */
export function writeOrRemoveEntry(key: string, value: StoredValue): boolean {
  if (value === '') {
    quorinSdk.removeStorageItem(key);
    return true;
  }
  quorinSdk.setStorageItem(key, value);
  let stored: StoredValue | null;
  try {
    stored = quorinSdk.getStorageItem(key);
  } catch {
    return false;
  }
  // Some platforms fail to store a value, but report no error.
  if (String(stored) !== String(value)) throw new Error('The platform has not stored it');
  return true;
}
