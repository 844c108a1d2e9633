import { host } from './host';

/** Prefix that separates the game's entries from others on the same device. */
const KEY_PREFIX = 'dragon.';
/** On a shared device, this prefix and the player's name precede the entries of all players except one. */
const ACCOUNT_PREFIX = 'account/';

type StoredValue = string | number;

/** Local storage for strings and numbers, which keeps the type of each value. */
export const storage = {
  /** The player whose entries are used. Empty for the one player whose entries have no prefix. */
  owner: '',

  /** Returns the name under which the current player's entry is stored. */
  nameOf: (key: string): string => (storage.owner ? `${ACCOUNT_PREFIX}${storage.owner}/${key}` : key),

  /** Returns the key of a stored entry, or undefined if the entry belongs to another player. */
  keyOf(name: string): string | undefined {
    const prefix = storage.nameOf('');
    const isOwn = prefix ? name.startsWith(prefix) : !name.startsWith(ACCOUNT_PREFIX);
    return isOwn ? name.slice(prefix.length) : undefined;
  },

  /** Returns null if there is no such entry. */
  getItem(key: string): StoredValue | null {
    const raw = host.store.get(KEY_PREFIX + storage.nameOf(key));
    return raw === null ? null : parseStoredValue(raw);
  },

  setItem(key: string, value: StoredValue): void {
    host.store.set(KEY_PREFIX + storage.nameOf(key), (typeof value === 'number' ? 'n' : 's') + value);
  },

  removeItem(key: string): void {
    host.store.remove(KEY_PREFIX + storage.nameOf(key));
  },

  /** Removes the entries of all players. */
  clear(): void {
    for (const entry of getGameKeys()) host.store.remove(entry);
  },

  keys(): string[] {
    const keys = getGameKeys().map((entry) => storage.keyOf(entry.slice(KEY_PREFIX.length)));
    return keys.filter((key) => key !== undefined);
  },
};

function getGameKeys(): string[] {
  return host.store.keys().filter((entry) => entry.startsWith(KEY_PREFIX));
}

/** The first character is the type: "n" for a number, "s" for a string. */
function parseStoredValue(raw: string): StoredValue {
  return raw.startsWith('n') ? Number(raw.slice(1)) : raw.slice(1);
}
