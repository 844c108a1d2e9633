import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import { StorageID, TASK_KEYS } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

export type Entries = Map<string, StoredValue>;

/** So many times does the login wait a second for a device that can't be read. */
const PATIENCE = 5;

/** Some devices only fail for a moment, so a failed read is repeated for some seconds. */
export async function patiently<T>(read: () => T): Promise<T> {
  for (let tries = PATIENCE; ; tries--) {
    try {
      return read();
    } catch (error) {
      if (tries === 0) throw error;
      await Time.wait(1);
    }
  }
}

/** Everything that the player has on the device. The keys of what it doesn't give are added to `unread`. */
export function readEntries(unread = new Set<string>()): Entries {
  // Not every host lists all that it holds, so the most important entries are also asked for by name.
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

/** Null also if the entry can't be read. */
export function readEntry(key: string): StoredValue | null {
  try {
    return quorinSdk.getStorageItem(key);
  } catch (error) {
    log.error(`"${key}" could not be read`, error);
    return null;
  }
}

/** An empty text removes the entry. Some hosts drop writes silently, so the entry is read back. */
export function writeEntry(key: string, value: StoredValue): void {
  if (value === '') {
    quorinSdk.removeStorageItem(key);
    return;
  }
  quorinSdk.setStorageItem(key, value);
  if (String(quorinSdk.getStorageItem(key)) !== String(value)) throw new Error('The host has not kept it');
}
