import { expect, it, vi } from 'vitest';

const host: Record<string, unknown> = {};
vi.stubGlobal('HOST_OBJECT', 'host');
vi.stubGlobal('host', host);
const { openStore } = await import('#engine/minigame/store');

type Call = Record<string, string>;

/** Each host's calls on its entries. What one host takes, another refuses. */
const hosts: Record<string, (entries: Map<string, string>) => object> = {
  'by words': (entries) => ({
    getStorageSync: (key: unknown) => {
      if (typeof key !== 'string') throw new Error('key should be a string');
      return entries.get(key) ?? '';
    },
    setStorageSync: (key: string, value: string) => void entries.set(key, value),
    removeStorageSync: (key: string) => void entries.delete(key),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  'by objects, and answers by one': (entries) => ({
    getStorageSync: ({ key }: Call) => ({ data: entries.get(key!) ?? null }),
    setStorageSync: ({ key, data }: Call) => {
      if (!key) throw new Error('no key');
      entries.set(key, data!);
    },
    removeStorageSync: ({ key }: Call) => void entries.delete(key!),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  'by objects, and tells no keys': (entries) => ({
    getStorageSync: ({ key }: Call) => entries.get(key!),
    setStorageSync: ({ key, value }: Call) => void entries.set(key!, value!),
    deleteStorageSync: ({ key }: Call) => void entries.delete(key!),
  }),
};

it.each(Object.entries(hosts))('keeps what is stored until the next start on a host asked %s', (_, calls) => {
  const entries = new Map<string, string>();
  for (const name of Object.keys(host)) delete host[name];
  Object.assign(host, calls(entries));

  const first = openStore();
  for (const key of ['level', 'coins', 'gone']) first.set(key, `s${key}`);
  first.remove('gone');
  // A host without room for more still has what it has.
  host.setStorageSync = () => {
    throw new Error('no room');
  };
  const next = openStore();
  expect(['level', 'coins', 'gone', 'never'].map(next.get)).toEqual(['slevel', 'scoins', null, null]);
  expect(next.keys().filter((key) => next.get(key)?.startsWith('s'))).toEqual(['level', 'coins']);
  expect(() => next.set('level', 's2')).toThrow('no room');
  // For a moment it gives nothing, and doesn't say that it failed.
  const { getStorageSync } = host;
  host.getStorageSync = () => '';
  expect(() => next.get('level')).toThrow('gives nothing');
  expect(next.get('never')).toBeNull();
  host.getStorageSync = getStorageSync;
  expect(next.get('level')).toBe('slevel');
  // So it may at the start.
  host.getStorageSync = () => '';
  const deaf = openStore();
  expect(() => deaf.get('level')).toThrow('gives nothing');
  host.getStorageSync = getStorageSync;
  expect(deaf.get('level')).toBe('slevel');
  // Or it fails altogether there.
  host.getStorageSync = () => {
    throw new Error('busy');
  };
  const late = openStore();
  expect(() => late.get('level')).toThrow('busy');
  host.getStorageSync = getStorageSync;
  expect(late.get('level')).toBe('slevel');
});

it.each(Object.entries(hosts))(
  'forgets no entry when one comes while the host gives nothing, asked %s',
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
      // Then it is stored again later.
    }
    host.getStorageSync = getStorageSync;
    next.set('coins', 's2');
    expect(openStore().keys()).toEqual(expect.arrayContaining(['level', 'coins']));
  },
);
