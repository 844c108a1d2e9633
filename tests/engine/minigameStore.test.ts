/*
 * Checks that the mini-game store keeps its entries on three kinds of platform storage, even while
 * that storage is full, silent or failing. The storage itself is a Map local to each test, and
 * every openStore() call on it plays a new start of the game. The functions on the shared host
 * object are exchanged during a test to cause a failure and put back to end it. The third kind
 * can't list its keys, so a further test covers the list that the store saves there.
 */
import { expect, it, vi } from 'vitest';

const host: Record<string, unknown> = {};
// Gives the name of the global that holds the storage functions, not the object itself.
vi.stubGlobal('HOST_OBJECT', 'host');
vi.stubGlobal('host', host);
/**
 * Loaded only now, so that both globals are in place when the module's own code runs.
 */
const { openStore } = await import('#engine/minigame/store');

type Call = Record<string, string>;

/** The storage functions of different mini-app platforms. Each kind only accepts its own form of arguments. */
const hosts: Record<string, (entries: Map<string, string>) => object> = {
  'takes separate arguments': (entries) => ({
    getStorageSync: (key: unknown) => {
      // An object passed as the key fails loudly here instead of reading as a missing entry.
      if (typeof key !== 'string') throw new Error('key should be a string');
      return entries.get(key) ?? '';
    },
    setStorageSync: (key: string, value: string) => void entries.set(key, value),
    removeStorageSync: (key: string) => void entries.delete(key),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  'takes and returns objects': (entries) => ({
    // The result is wrapped, and data is null for a missing key. The exclamation mark only
    // satisfies the type checker and checks nothing at run time.
    getStorageSync: ({ key }: Call) => ({ data: entries.get(key!) ?? null }),
    setStorageSync: ({ key, data }: Call) => {
      if (!key) throw new Error('no key');
      entries.set(key, data!);
    },
    removeStorageSync: ({ key }: Call) => void entries.delete(key!),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  "takes objects and can't list the stored keys": (entries) => ({
    // Answers undefined for a missing key. Together with '' and a wrapped null, that makes three
    // forms of a missing entry.
    getStorageSync: ({ key }: Call) => entries.get(key!),
    setStorageSync: ({ key, value }: Call) => void entries.set(key!, value!),
    deleteStorageSync: ({ key }: Call) => void entries.delete(key!),
  }),
};

it.each(Object.entries(hosts))(
  'keeps stored entries until the next start on a platform that %s',
  (_, calls) => {
    const entries = new Map<string, string>();
    // Object.assign only adds or overwrites, so names that the next kind lacks, such as
    // removeStorageSync, would otherwise stay behind.
    for (const name of Object.keys(host)) delete host[name];
    Object.assign(host, calls(entries));

    const first = openStore();
    // Each value is 's' and its key, such as 'slevel', which the filter on the listed keys relies
    // on.
    for (const key of ['level', 'coins', 'gone']) first.set(key, `s${key}`);
    first.remove('gone');
    // Simulates a full storage. Existing entries must still be readable.
    host.setStorageSync = () => {
      throw new Error('no room');
    };
    const next = openStore();
    expect(['level', 'coins', 'gone', 'never'].map(next.get)).toEqual(['slevel', 'scoins', null, null]);
    expect(next.keys().filter((key) => next.get(key)?.startsWith('s'))).toEqual(['level', 'coins']);
    expect(() => next.set('level', 's2')).toThrow('no room');
    // Simulates that the platform's storage returns nothing for a moment, without reporting an error.
    const { getStorageSync } = host;
    host.getStorageSync = () => '';
    expect(() => next.get('level')).toThrow('returned nothing');
    // An empty answer is only suspicious for an entry that should exist. This key was not stored,
    // so null is right.
    expect(next.get('never')).toBeNull();
    host.getStorageSync = getStorageSync;
    expect(next.get('level')).toBe('slevel');
    // Storage may also return nothing while the game starts.
    host.getStorageSync = () => '';
    // The store opens without an error and, once reads work again, finds 'level' without being
    // reopened.
    const deaf = openStore();
    expect(() => deaf.get('level')).toThrow('returned nothing');
    host.getStorageSync = getStorageSync;
    expect(deaf.get('level')).toBe('slevel');
    // Storage may also throw an error while the game starts.
    host.getStorageSync = () => {
      throw new Error('busy');
    };
    const late = openStore();
    expect(() => late.get('level')).toThrow('busy');
    host.getStorageSync = getStorageSync;
    expect(late.get('level')).toBe('slevel');
  },
);

it.each(Object.entries(hosts))(
  'loses no entry when another one is saved while storage returns nothing, on a platform that %s',
  (_, calls) => {
    const entries = new Map<string, string>();
    for (const name of Object.keys(host)) delete host[name];
    Object.assign(host, calls(entries));
    openStore().set('level', 's1');

    const next = openStore();
    const { getStorageSync } = host;
    host.getStorageSync = () => '';
    try {
      next.set('coins', 's2');
    } catch {
      // Saving may fail here, because the test saves the entry again below.
    }
    host.getStorageSync = getStorageSync;
    // Whether the first attempt failed or not, this one must add 'coins' to the old keys rather
    // than replace them.
    next.set('coins', 's2');
    expect(openStore().keys()).toEqual(expect.arrayContaining(['level', 'coins']));
  },
);

it("lists the right entries after the list of keys couldn't be saved, on a platform that can't list the stored keys", () => {
  const entries = new Map<string, string>();
  for (const name of Object.keys(host)) delete host[name];
  Object.assign(host, hosts["takes objects and can't list the stored keys"]!(entries));
  const store = openStore();
  for (const key of ['level', 'gone']) store.set(key, 's1');

  const { setStorageSync } = host as { setStorageSync: (call: Call) => void };
  host.setStorageSync = (call: Call) => {
    // Lets values through and stops only the list of keys, which leaves 'coins' stored but not
    // listed.
    if (call.key!.endsWith('keys')) throw new Error('no room');
    setStorageSync(call);
  };
  expect(() => store.set('coins', 's2')).toThrow('no room');
  // The list can't be saved without 'gone', so its value has to stay as well. Otherwise the saved
  // list would name an entry that no longer exists.
  expect(() => store.remove('gone')).toThrow('no room');
  // The page may be closed before the next attempt.
  expect(['level', 'gone', 'coins'].map(openStore().get)).toEqual(['s1', 's1', 's2']);
  host.setStorageSync = setStorageSync;
  store.set('coins', 's2');
  store.remove('gone');
  // The exact comparison also shows that 'gone' has left the list and that 'coins' is in it just
  // once.
  expect(openStore().keys()).toEqual(['level', 'coins']);
});
