/*
 * Runs the same storage scenarios against three simulated platform APIs, each backed by a Map that
 * outlives the store under test. A fresh openStorage() over the same Map stands for the next start
 * of the game, so what it reads must have reached the Map. Each test empties the shared API
 * object, fills it with one variant and then swaps single functions to make the platform fail for
 * a while. The store has to report such failures and still keep the entries.
 */
import { expect, it, vi } from 'vitest';

/**
 * The global is bound to this very object, so tests change its properties in place and don't
 * replace it.
 */
const simulatedPlatformApi: Record<string, unknown> = {};
vi.stubGlobal('PLATFORM_OBJECT', 'platform');
vi.stubGlobal('platform', simulatedPlatformApi);
/**
 * Imported dynamically, because a static import would be hoisted above the stubs and run the
 * module before the globals exist.
 */
const { openStorage } = await import('#engine/miniApp/store');

type Call = Record<string, string>;

/** The storage functions of different mini-app platforms, which differ in their arguments and results. */
const storageApiVariants: Record<string, (entries: Map<string, string>) => object> = {
  'takes separate arguments': (entries) => ({
    // A missing key reads as '', just like a stored empty string, and an object argument is
    // refused with an error.
    getStorageSync: (key: unknown) => {
      if (typeof key !== 'string') throw new Error('key should be a string');
      return entries.get(key) ?? '';
    },
    setStorageSync: (key: string, value: string) => void entries.set(key, value),
    removeStorageSync: (key: string) => void entries.delete(key),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  'takes and returns objects': (entries) => ({
    getStorageSync: ({ key }: Call) => ({ data: entries.get(key) ?? null }),
    setStorageSync: ({ key, data }: Call) => {
      // A plain string has no key property, so a call with separate arguments ends here instead of
      // storing under undefined.
      if (!key) throw new Error('no key');
      entries.set(key, data);
    },
    removeStorageSync: ({ key }: Call) => void entries.delete(key),
    getStorageInfoSync: () => ({ keys: [...entries.keys()] }),
  }),
  "takes objects and can't list the stored keys": (entries) => ({
    getStorageSync: ({ key }: Call) => entries.get(key),
    setStorageSync: ({ key, value }: Call) => void entries.set(key, value),
    // Removal has another name here and there is no getStorageInfoSync, so the store has to keep a
    // list of keys itself.
    deleteStorageSync: ({ key }: Call) => void entries.delete(key),
  }),
};

it.each(Object.entries(storageApiVariants))(
  'keeps stored entries until the next start on a platform that %s',
  (_, storageFunctions) => {
    const entries = new Map<string, string>();
    // Functions of the previous variant must go first. A leftover getStorageInfoSync would let the
    // third variant list its keys after all.
    for (const name of Object.keys(simulatedPlatformApi)) delete simulatedPlatformApi[name];
    Object.assign(simulatedPlatformApi, storageFunctions(entries));

    const firstStore = openStorage();
    for (const key of ['level', 'coins', 'gone']) firstStore.set(key, `s${key}`);
    firstStore.remove('gone');
    // Simulate a full storage. Existing entries must still be readable.
    simulatedPlatformApi.setStorageSync = () => {
      throw new Error('no room');
    };
    const nextStore = openStorage();
    // The get function is passed on its own, so it has to work without its store as receiver. A
    // missing entry is null, whether the platform answers '', null or undefined.
    expect(['level', 'coins', 'gone', 'never'].map(nextStore.get)).toEqual(['slevel', 'scoins', null, null]);
    // The filter tolerates extra keys whose values don't start with 's', but both saved keys must
    // be there, in this order.
    expect(nextStore.keys().filter((key) => nextStore.get(key)?.startsWith('s'))).toEqual(['level', 'coins']);
    expect(() => nextStore.set('level', 's2')).toThrow('no room');
    // Simulate a platform storage that returns nothing for a moment, without reporting an error.
    const { getStorageSync } = simulatedPlatformApi;
    simulatedPlatformApi.getStorageSync = () => '';
    expect(() => nextStore.get('level')).toThrow('returned nothing');
    // The same empty answer is an error for 'level', which is known to be stored, and a plain null
    // for a key that was not.
    expect(nextStore.get('never')).toBeNull();
    simulatedPlatformApi.getStorageSync = getStorageSync;
    expect(nextStore.get('level')).toBe('slevel');
    // Storage may also return nothing while the game starts.
    simulatedPlatformApi.getStorageSync = () => '';
    // Opening has to succeed even though nothing can be read. The error comes with the first get,
    // and the same store recovers once reads work.
    const storeAfterEmptyRead = openStorage();
    expect(() => storeAfterEmptyRead.get('level')).toThrow('returned nothing');
    simulatedPlatformApi.getStorageSync = getStorageSync;
    expect(storeAfterEmptyRead.get('level')).toBe('slevel');
    // Storage may also throw an error while the game starts.
    simulatedPlatformApi.getStorageSync = () => {
      throw new Error('busy');
    };
    const storeAfterFailedRead = openStorage();
    expect(() => storeAfterFailedRead.get('level')).toThrow('busy');
    simulatedPlatformApi.getStorageSync = getStorageSync;
    expect(storeAfterFailedRead.get('level')).toBe('slevel');
  },
);

it.each(Object.entries(storageApiVariants))(
  'loses no entry when another one is saved while storage returns nothing, on a platform that %s',
  (_, storageFunctions) => {
    const entries = new Map<string, string>();
    for (const name of Object.keys(simulatedPlatformApi)) delete simulatedPlatformApi[name];
    Object.assign(simulatedPlatformApi, storageFunctions(entries));
    openStorage().set('level', 's1');

    const nextStore = openStorage();
    const { getStorageSync } = simulatedPlatformApi;
    simulatedPlatformApi.getStorageSync = () => '';
    try {
      nextStore.set('coins', 's2');
    } catch {
      // Saving may fail while storage returns nothing. The entry is saved again below.
    }
    simulatedPlatformApi.getStorageSync = getStorageSync;
    nextStore.set('coins', 's2');
    // If the list of keys had been rebuilt from the empty answer, it would hold 'coins' without
    // 'level'.
    expect(openStorage().keys()).toEqual(expect.arrayContaining(['level', 'coins']));
  },
);

it("lists the right entries after the list of keys couldn't be saved, on a platform that can't list the stored keys", () => {
  const entries = new Map<string, string>();
  for (const name of Object.keys(simulatedPlatformApi)) delete simulatedPlatformApi[name];
  Object.assign(
    simulatedPlatformApi,
    storageApiVariants["takes objects and can't list the stored keys"](entries),
  );
  const store = openStorage();
  for (const key of ['level', 'gone']) store.set(key, 's1');

  const { setStorageSync } = simulatedPlatformApi as { setStorageSync: (call: Call) => void };
  simulatedPlatformApi.setStorageSync = (call: Call) => {
    // Fails writes of the list of keys only, so an entry and the list can get out of step.
    if (call.key.endsWith('keys')) throw new Error('no room');
    setStorageSync(call);
  };
  expect(() => store.set('coins', 's2')).toThrow('no room');
  // The entry has to outlive a failed removal: a new store still reads 's1' for 'gone' below.
  expect(() => store.remove('gone')).toThrow('no room');
  // The page may be closed before the next attempt.
  expect(['level', 'gone', 'coins'].map(openStorage().get)).toEqual(['s1', 's1', 's2']);
  simulatedPlatformApi.setStorageSync = setStorageSync;
  // The value 's2' is already stored, but setting it again must still add 'coins' to the saved
  // list.
  store.set('coins', 's2');
  store.remove('gone');
  expect(openStorage().keys()).toEqual(['level', 'coins']);
});
