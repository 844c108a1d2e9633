import { host } from './host';

/** Keeps our entries apart from others' on the same device. */
const PREFIX = 'dragon.';

type Stored = string | number;

/** Local storage that keeps a number a number. */
export const storage = {
  /** Null when there is none. */
  getItem(key: string): Stored | null {
    const raw = host.store.get(PREFIX + key);
    return raw === null ? null : decode(raw);
  },

  setItem(key: string, value: Stored): void {
    host.store.set(PREFIX + key, (typeof value === 'number' ? 'n' : 's') + value);
  },

  removeItem(key: string): void {
    host.store.remove(PREFIX + key);
  },

  clear(): void {
    for (const key of ownKeys()) host.store.remove(key);
  },

  forEach(visit: (key: string, value: Stored) => void): void {
    for (const key of ownKeys()) {
      const raw = host.store.get(key);
      if (raw !== null) visit(key.slice(PREFIX.length), decode(raw));
    }
  },
};

function ownKeys(): string[] {
  return host.store.keys().filter((key) => key.startsWith(PREFIX));
}

/** The first character tells the type. */
function decode(raw: string): Stored {
  return raw.startsWith('n') ? Number(raw.slice(1)) : raw.slice(1);
}
