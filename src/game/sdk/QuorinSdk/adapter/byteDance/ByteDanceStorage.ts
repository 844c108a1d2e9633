import { ENGINE_STORAGE_KEY_PREFIX, log, storage } from '#engine';
import type { PlayerStorage, StoredValue } from '../../BaseSdk';
import { getErrorMessageOrCode, type PlatformApi } from '../common/PlatformApi';
import type { ByteDancePlatform } from './ByteDancePlatform';

/**
 * Saves the player's data in Douyin's own storage. Errors while reading and writing aren't caught, because callers have
 * to know when saving fails.
 */
export class ByteDanceStorage implements PlayerStorage {
  constructor(private readonly platformApi: PlatformApi<ByteDancePlatform>) {}

  /** Whether Douyin offers all functions that are needed. */
  static isSupportedBy(platformApi: PlatformApi<ByteDancePlatform>): boolean {
    return platformApi.has('getStorageSync', 'setStorageSync', 'getStorageInfoSync');
  }

  getItem(key: string): StoredValue | null {
    const name = storage.getEntryName(key);
    const value = this.platformApi.nativeApi!.getStorageSync!(name) ?? '';
    // If the storage returns nothing for a key that it lists, reading has failed. The engine's storage also throws an
    // error in this case.
    if (value === '' && this.entryNames.includes(name))
      throw new Error(`The storage contains "${name}", but returned nothing`);
    return value === '' ? null : value;
  }

  setItem(key: string, value: StoredValue): void {
    this.platformApi.nativeApi!.setStorageSync!(storage.getEntryName(key), value);
  }

  removeItem(key: string): void {
    this.platformApi
      .callAsPromise('removeStorage', { key: storage.getEntryName(key) })
      .then(...createLogCallbacks('removeStorage'));
  }

  clear(): void {
    this.platformApi.callAsPromise('clearStorage', {}).then(...createLogCallbacks('clearStorage'));
  }

  keys(): string[] {
    // Skip the engine's own entries, because they don't belong to the player's data.
    const names = this.entryNames.filter((name) => !name.startsWith(ENGINE_STORAGE_KEY_PREFIX));
    return names.flatMap((name) => storage.getKeyFromEntryName(name) || []);
  }

  private get entryNames(): string[] {
    return this.platformApi.nativeApi!.getStorageInfoSync!().keys;
  }
}

const createLogCallbacks = (name: string): [() => void, (error: unknown) => void] => [
  () => log.info(name),
  (error) => log.info(name, getErrorMessageOrCode(error)),
];
