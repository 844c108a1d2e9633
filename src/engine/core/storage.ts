import { platform } from './platform';

/** Prefix that distinguishes the game's entries from other entries in the same storage. */
const GAME_STORAGE_KEY_PREFIX = 'dragon.';
/**
 * Prefix for the entries of additional players on the same device. It is followed by the player's name. The first
 * player's entries don't have it.
 */
const ACCOUNT_KEY_PREFIX = 'account/';

type StoredValue = string | number;

/** Persistent storage for strings and numbers. `getItem` returns each value with its original type. */
export const storage = {
  /** Name of the player whose entries are used. Empty for the first player on the device. */
  owner: '',

  /** Returns the name under which an entry of the current player is stored. */
  getEntryName: (key: string): string =>
    storage.owner ? `${ACCOUNT_KEY_PREFIX}${storage.owner}/${key}` : key,

  /** Returns the key of a stored entry, or undefined if the entry belongs to another player. */
  getKeyFromEntryName(name: string): string | undefined {
    const prefix = storage.getEntryName('');
    const isOwn = prefix ? name.startsWith(prefix) : !name.startsWith(ACCOUNT_KEY_PREFIX);
    return isOwn ? name.slice(prefix.length) : undefined;
  },

  /** Returns the stored value, or null if there is none. */
  getItem(key: string): StoredValue | null {
    const raw = platform.store.get(GAME_STORAGE_KEY_PREFIX + storage.getEntryName(key));
    return raw === null ? null : parseStoredValue(raw);
  },

  setItem(key: string, value: StoredValue): void {
    platform.store.set(
      GAME_STORAGE_KEY_PREFIX + storage.getEntryName(key),
      (typeof value === 'number' ? 'n' : 's') + value,
    );
  },

  removeItem(key: string): void {
    platform.store.remove(GAME_STORAGE_KEY_PREFIX + storage.getEntryName(key));
  },

  /** Removes the entries of all players. */
  clear(): void {
    for (const entry of getGameStorageKeys()) platform.store.remove(entry);
  },

  keys(): string[] {
    const keys = getGameStorageKeys().map((entry) =>
      storage.getKeyFromEntryName(entry.slice(GAME_STORAGE_KEY_PREFIX.length)),
    );
    return keys.filter((key) => key !== undefined);
  },
};

function getGameStorageKeys(): string[] {
  return platform.store.keys().filter((entry) => entry.startsWith(GAME_STORAGE_KEY_PREFIX));
}

/** Parses a stored value. Its first character is the type, "n" for a number or "s" for a string. */
function parseStoredValue(raw: string): StoredValue {
  return raw.startsWith('n') ? Number(raw.slice(1)) : raw.slice(1);
}
