import { host } from './host';

/** Keeps our entries apart from others' on the same device. */
const PREFIX = 'dragon.';
/** Where players share a device, all but one have their entries here, below their names. */
const OTHERS = 'account/';

type Stored = string | number;

/** Local storage that keeps a number a number. */
export const storage = {
  /** Whose entries these are. The one who has the device's own place needs no name. */
  owner: '',

  /** Under which name his entry stands among those of all. */
  nameOf: (key: string): string => (storage.owner ? `${OTHERS}${storage.owner}/${key}` : key),

  /** The key of the entry with that name, if it is his. */
  keyOf(name: string): string | undefined {
    const place = storage.nameOf('');
    const isOwn = place ? name.startsWith(place) : !name.startsWith(OTHERS);
    return isOwn ? name.slice(place.length) : undefined;
  },

  /** Null when there is none. */
  getItem(key: string): Stored | null {
    const raw = host.store.get(PREFIX + storage.nameOf(key));
    return raw === null ? null : decode(raw);
  },

  setItem(key: string, value: Stored): void {
    host.store.set(PREFIX + storage.nameOf(key), (typeof value === 'number' ? 'n' : 's') + value);
  },

  removeItem(key: string): void {
    host.store.remove(PREFIX + storage.nameOf(key));
  },

  /** Everybody's entries. */
  clear(): void {
    for (const entry of ourEntries()) host.store.remove(entry);
  },

  keys(): string[] {
    const keys = ourEntries().map((entry) => storage.keyOf(entry.slice(PREFIX.length)));
    return keys.filter((key) => key !== undefined);
  },
};

function ourEntries(): string[] {
  return host.store.keys().filter((entry) => entry.startsWith(PREFIX));
}

/** The first character tells the type. */
function decode(raw: string): Stored {
  return raw.startsWith('n') ? Number(raw.slice(1)) : raw.slice(1);
}
