import { ENGINE_ENTRY, type Host } from '../core/host';
import { log } from '../core/log';
import { mini } from './api';

/** How a host wants to be asked for what it stores. */
interface Way {
  get(key: string): unknown;
  set(key: string, value: string): void;
  remove(key: string): void;
}

const byWords: Way = {
  get: (key) => mini.getStorageSync(key),
  set: (key, value) => mini.setStorageSync(key, value),
  remove: (key) => mini.removeStorageSync?.(key),
};

/** All words of a call in one object, under names on which the hosts don't agree; some answer by an object, too. */
const byObjects: Way = {
  get(key) {
    const answer = mini.getStorageSync({ key });
    return typeof answer === 'object' ? answer?.data : answer;
  },
  set: (key, value) => mini.setStorageSync({ key, value, data: value }),
  remove: (key) => (mini.removeStorageSync ?? mini.deleteStorageSync)?.call(mini, { key }),
};

const TRIAL = `${ENGINE_ENTRY}trial`;
/** The names of all others, where the host doesn't tell them. */
const KEYS = `${ENGINE_ENTRY}keys`;

const gives = (way: Way): boolean => way.get(TRIAL) === TRIAL;
const takes = (way: Way): boolean => {
  way.set(TRIAL, TRIAL);
  return gives(way);
};

/** The way that gives back what an earlier start has stored, or else this one. */
function findWay(): Way | undefined {
  for (const works of [gives, takes]) {
    for (const way of [byWords, byObjects]) {
      try {
        if (works(way)) return way;
      } catch {
        // The host wants the other one, or has no room.
      }
    }
  }
  return undefined;
}

/** The host's storage. Adapters may store there, too. */
export function openStore(): Host['store'] {
  let found = findWay();
  if (!found) log.warn('This host stores nothing yet');
  // A host that fails at the start may answer whoever asks again.
  const way = (): Way => {
    found ??= findWay();
    return found ?? byWords;
  };
  const tellsKeys = !!mini.getStorageInfoSync;
  const get = (key: string): string | null => {
    // What isn't there reads as an empty text on some hosts.
    const value = (way().get(key) as string) || null;
    // Not even what was just stored: then nobody knows whether there is anything.
    if (value === null && !found && !tellsKeys) throw new Error('The host gives nothing');
    return value;
  };
  let known: Set<string> | undefined;
  const ownKeys = (): Set<string> => {
    if (known) return known;
    const names = get(KEYS);
    // Whoever took that for none would write over them.
    if (names === null && !gives(way())) throw new Error('The host gives nothing');
    known = new Set<string>(JSON.parse(names ?? '[]'));
    return known;
  };
  const keep = () => way().set(KEYS, JSON.stringify([...ownKeys()]));
  const keys = (): string[] => {
    if (!tellsKeys) return [...ownKeys()];
    const ours = mini.getStorageInfoSync!().keys.filter((entry) => entry.startsWith(ENGINE_ENTRY));
    return ours.map((entry) => entry.slice(ENGINE_ENTRY.length));
  };
  return {
    keys,
    get(key) {
      const value = get(ENGINE_ENTRY + key);
      // Some hosts fail without a word: who took that for nothing would begin anew, and write over what there is.
      if (value === null && keys().includes(key)) throw new Error(`The host has "${key}", but gives nothing`);
      return value;
    },
    set(key, value) {
      way().set(ENGINE_ENTRY + key, value);
      if (tellsKeys || ownKeys().has(key)) return;
      ownKeys().add(key);
      keep();
    },
    remove(key) {
      way().remove(ENGINE_ENTRY + key);
      if (!tellsKeys && ownKeys().delete(key)) keep();
    },
  };
}
