import { log } from '../core/log';
import { ENGINE_STORAGE_KEY_PREFIX, type Platform } from '../core/platform';
import { miniAppApi } from './api';

/**
 * The platform's storage functions in a uniform form. Platforms expect different arguments, so there are two
 * implementations.
 */
interface StorageFunctions {
  get(key: string): unknown;
  set(key: string, value: string): void;
  remove(key: string): void;
}

const storageWithPositionalArguments: StorageFunctions = {
  get: (key) => miniAppApi.getStorageSync(key),
  set: (key, value) => miniAppApi.setStorageSync(key, value),
  remove: (key) => miniAppApi.removeStorageSync?.(key),
};

/**
 * Passes all arguments in a single object. Platforms use different names for the value, so it is passed under both
 * names. Some platforms also return an object.
 */
const storageFunctionsWithObjectArgument: StorageFunctions = {
  get(key) {
    const result = miniAppApi.getStorageSync({ key });
    return typeof result === 'object' ? result?.data : result;
  },
  set: (key, value) => miniAppApi.setStorageSync({ key, value, data: value }),
  remove: (key) => (miniAppApi.removeStorageSync ?? miniAppApi.deleteStorageSync)?.call(miniAppApi, { key }),
};

const STORAGE_TEST_KEY = `${ENGINE_STORAGE_KEY_PREFIX}trial`;
/** The key of the entry that lists all other keys. It is needed on platforms that can't list the stored keys. */
const KEY_LIST_STORAGE_KEY = `${ENGINE_STORAGE_KEY_PREFIX}keys`;

const canReadTestValue = (functions: StorageFunctions): boolean =>
  functions.get(STORAGE_TEST_KEY) === STORAGE_TEST_KEY;
const canStoreTestValue = (functions: StorageFunctions): boolean => {
  functions.set(STORAGE_TEST_KEY, STORAGE_TEST_KEY);
  return canReadTestValue(functions);
};

/**
 * Finds the storage functions that work on this platform. First tries to read a test value that was stored when the
 * game last ran. If that fails, stores a new test value and reads it.
 */
function findWorkingStorage(): StorageFunctions | undefined {
  for (const isWorking of [canReadTestValue, canStoreTestValue]) {
    for (const functions of [storageWithPositionalArguments, storageFunctionsWithObjectArgument]) {
      try {
        if (isWorking(functions)) return functions;
      } catch {
        // The platform expects other arguments, or its storage is full.
      }
    }
  }
  return undefined;
}

/** Returns the platform's storage. All keys have a prefix, because other code may use the same storage. */
export function openStorage(): Platform['store'] {
  let found = findWorkingStorage();
  if (!found) log.warn('The storage of this platform does not work yet');
  // Storage that fails at the start may work later, so repeat the search.
  const getFunctions = (): StorageFunctions => {
    found ??= findWorkingStorage();
    return found ?? storageWithPositionalArguments;
  };
  const listsKeys = !!miniAppApi.getStorageInfoSync;
  const get = (key: string): string | null => {
    // Some platforms return an empty text for an entry that doesn't exist.
    const value = (getFunctions().get(key) as string) || null;
    // The platform can't even return a value that was just stored, so it is unknown whether the entry exists.
    if (value === null && !found && !listsKeys) throw new Error('The storage returned nothing');
    return value;
  };
  let cachedKeys: Set<string> | undefined;
  const ownKeys = (): Set<string> => {
    if (cachedKeys) return cachedKeys;
    const names = get(KEY_LIST_STORAGE_KEY);
    // If the platform can't even read the test value, the list may still exist. Treating it as empty would overwrite
    // it.
    if (names === null && !canReadTestValue(getFunctions())) throw new Error('The storage returned nothing');
    cachedKeys = new Set<string>(JSON.parse(names ?? '[]'));
    return cachedKeys;
  };
  const saveKeys = () => {
    const list = JSON.stringify([...ownKeys()]);
    // Clear the cache first. If storing the list fails, the next change then starts from the stored list again.
    cachedKeys = undefined;
    getFunctions().set(KEY_LIST_STORAGE_KEY, list);
  };
  const keys = (): string[] => {
    if (!listsKeys) return [...ownKeys()];
    const engineKeys = miniAppApi.getStorageInfoSync!().keys.filter((entry) =>
      entry.startsWith(ENGINE_STORAGE_KEY_PREFIX),
    );
    return engineKeys.map((entry) => entry.slice(ENGINE_STORAGE_KEY_PREFIX.length));
  };
  return {
    keys,
    get(key) {
      const value = get(ENGINE_STORAGE_KEY_PREFIX + key);
      // Some platforms fail silently. If the entry were treated as missing, the game would start from the beginning and
      // overwrite the player's data.
      if (value === null && keys().includes(key))
        throw new Error(`The storage contains "${key}", but returned nothing`);
      return value;
    },
    set(key, value) {
      getFunctions().set(ENGINE_STORAGE_KEY_PREFIX + key, value);
      if (listsKeys || ownKeys().has(key)) return;
      ownKeys().add(key);
      saveKeys();
    },
    remove(key) {
      // Update the list first, because an entry that is listed but missing counts as unreadable.
      if (!listsKeys && ownKeys().delete(key)) saveKeys();
      getFunctions().remove(ENGINE_STORAGE_KEY_PREFIX + key);
    },
  };
}
