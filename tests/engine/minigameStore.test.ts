import { expect, it, vi } from 'vitest';

const host: Record<string, unknown> = {};
vi.stubGlobal('HOST_OBJECT', 'host');
vi.stubGlobal('host', host);
const { openStore } = await import('#engine/minigame/store');

type Call = Record<string, string>;

/** The storage functions of each type of host. None of them accepts the calls of another. */
const hosts: Record<string, (entries: Map<string, string>) => object> = {
  'takes single arguments': (entries) => ({
    getStorageSync: (key: unknown) => {
      if (typeof key !== 'string') throw new Error('key should be a string');
      return entries.get(key) ?? '';
    },
    setStorageSync: (key: string, value: string) => void entries.set(key, value),
    removeStorageSync: (key: string) => void entries.delete(key),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  'takes objects and responds with one': (entries) => ({
    getStorageSync: ({ key }: Call) => ({ data: entries.get(key!) ?? null }),
    setStorageSync: ({ key, data }: Call) => {
      if (!key) throw new Error('no key');
      entries.set(key, data!);
    },
    removeStorageSync: ({ key }: Call) => void entries.delete(key!),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  "takes objects and can't list its keys": (entries) => ({
    getStorageSync: ({ key }: Call) => entries.get(key!),
    setStorageSync: ({ key, value }: Call) => void entries.set(key!, value!),
    deleteStorageSync: ({ key }: Call) => void entries.delete(key!),
  }),
};

it.each(Object.entries(hosts))('keeps stored entries until the next start on a host that %s', (_, calls) => {
  const entries = new Map<string, string>();
  for (const name of Object.keys(host)) delete host[name];
  Object.assign(host, calls(entries));

  const first = openStore();
  for (const key of ['level', 'coins', 'gone']) first.set(key, `s${key}`);
  first.remove('gone');
  // Simulates a host without space for new entries. The old entries must still be available.
  host.setStorageSync = () => {
    throw new Error('no room');
  };
  const next = openStore();
  expect(['level', 'coins', 'gone', 'never'].map(next.get)).toEqual(['slevel', 'scoins', null, null]);
  expect(next.keys().filter((key) => next.get(key)?.startsWith('s'))).toEqual(['level', 'coins']);
  expect(() => next.set('level', 's2')).toThrow('no room');
  // Simulates that the host returns nothing for a moment, without reporting an error.
  const { getStorageSync } = host;
  host.getStorageSync = () => '';
  expect(() => next.get('level')).toThrow('returned nothing');
  expect(next.get('never')).toBeNull();
  host.getStorageSync = getStorageSync;
  expect(next.get('level')).toBe('slevel');
  // The host may also return nothing when the game starts.
  host.getStorageSync = () => '';
  const deaf = openStore();
  expect(() => deaf.get('level')).toThrow('returned nothing');
  host.getStorageSync = getStorageSync;
  expect(deaf.get('level')).toBe('slevel');
  // The host may also throw an error when the game starts.
  host.getStorageSync = () => {
    throw new Error('busy');
  };
  const late = openStore();
  expect(() => late.get('level')).toThrow('busy');
  host.getStorageSync = getStorageSync;
  expect(late.get('level')).toBe('slevel');
});

it.each(Object.entries(hosts))(
  'loses no entry when another one is saved while storage returns nothing, on a host that %s',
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
      // If the entry can't be saved now, it is saved again later.
    }
    host.getStorageSync = getStorageSync;
    next.set('coins', 's2');
    expect(openStore().keys()).toEqual(expect.arrayContaining(['level', 'coins']));
  },
);
