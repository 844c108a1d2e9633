import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import { StorageID, TASK_KEYS } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

export type Entries = Map<string, StoredValue>;

/** How often a failed read is repeated, with a second in between. */
const MAX_RETRIES = 5;

/** Repeats a failed read for some seconds, because some devices only fail for a moment. */
export async function withRetries<T>(read: () => T): Promise<T> {
  for (let retries = MAX_RETRIES; ; retries--) {
    try {
      return read();
    } catch (error) {
      if (retries === 0) throw error;
      await Time.wait(1);
    }
  }
}

/** Returns all entries of the player. The keys of those that can't be read are added to `unread`. */
export function readEntries(unread = new Set<string>()): Entries {
  // Some hosts don't list all entries, so the most important ones are always requested.
  const keys = new Set<string>([StorageID.UserData, StorageID.VIruRiza]);
  quorinSdk.forEachStorage((key) => void keys.add(key));
  const entries: Entries = new Map();
  for (const key of keys) {
    if (TASK_KEYS.has(key)) continue;
    try {
      const value = quorinSdk.getStorageItem(key);
      if (value !== null) entries.set(key, value);
    } catch {
      unread.add(key);
    }
  }
  return entries;
}

/** Returns null if the entry doesn't exist or can't be read. */
export function readEntry(key: string): StoredValue | null {
  try {
    return quorinSdk.getStorageItem(key);
  } catch (error) {
    log.error(`"${key}" could not be read`, error);
    return null;
  }
}

/** Writes an entry, or removes it if the value is an empty text. Throws an error if that fails. */
export function writeEntry(key: string, value: StoredValue): void {
  if (value === '') {
    quorinSdk.removeStorageItem(key);
    return;
  }
  quorinSdk.setStorageItem(key, value);
  // Some hosts fail without an error.
  if (String(quorinSdk.getStorageItem(key)) !== String(value)) throw new Error('The host has not stored it');
}
