import LZString from 'lz-string';
import { system } from '#engine';
import { Log } from '#game/framework/Log';
import { gameManager } from '#game/framework/mvc/gameManager';
import { cancelAllSaves } from '#game/save/DelayedSave';
import { LocalSave } from '#game/save/LocalSave';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';

/** Reads and writes the player's saved values by their keys. An empty string counts as missing. */
export class StorageManager {
  private static _instance: StorageManager | undefined;

  static get instance(): StorageManager {
    StorageManager._instance ??= new StorageManager();
    return StorageManager._instance;
  }

  readonly localSaveStorage = new LocalSave();
  private _personKey: string | undefined;

  get personKey(): string | undefined {
    return this._personKey;
  }

  getBool(key: string, def = false): boolean {
    const value = this.localSaveStorage.get(key);
    return value === null ? def : Number(value) !== 0;
  }

  setBool(key: string, value: boolean): void {
    this.localSaveStorage.set(key, value ? 1 : 0);
  }

  getNumber(key: string, def = 0): number {
    const value = this.localSaveStorage.get(key);
    const number = Number(value);
    return value === null || Number.isNaN(number) ? def : number;
  }

  setNumber(key: string, value: number): void {
    this.localSaveStorage.set(key, value);
  }

  getString(key: string, def = '', compressed = false): string {
    const value = this.localSaveStorage.get(key);
    if (value === null) return def;
    return compressed ? LZString.decompressFromBase64(String(value)) || def : String(value);
  }

  setString(key: string, value: string, compress = false): void {
    this.localSaveStorage.set(key, compress ? LZString.compressToBase64(value) : value);
  }

  getItem(key: string, compressed = true): string {
    return this.getString(key, '', compressed);
  }

  setItem(key: string, value: string, compress = true): void {
    this.setString(key, value, compress);
  }

  getObject<T>(key: string, def: T | null = null): T | null {
    return this.parseValue('getObject', key, def);
  }

  setObject(key: string, value: object | null | undefined): void {
    this.storeValue('setObject', key, value);
  }

  getArray<T>(key: string, def: T[] | null = null): T[] | null {
    return this.parseValue('getArray', key, def);
  }

  setArray(key: string, value: unknown[] | null | undefined): void {
    this.storeValue('setArray', key, value);
  }

  remove(key: string): void {
    this.localSaveStorage.set(key, '');
  }

  clear(): void {
    cancelAllSaves();
    this.localSaveStorage.clear();
  }

  /** Returns all values for the cloud save. Empty strings and zeros are omitted. */
  getAll(): Record<string, StoredValue> {
    return Object.fromEntries([...this.localSaveStorage.entries].filter(([, value]) => value));
  }

  /** Sets the prefix of the keys that all `Privy` methods use. */
  setPersonKey(prefix: string): void {
    this._personKey = prefix;
  }

  getPrivyBool(key: string, def = false): boolean {
    return this.withPersonKey('getPrivyBool', key, (own) => this.getBool(own, def)) ?? def;
  }

  setPrivyBool(key: string, value: boolean): void {
    this.withPersonKey('setPrivyBool', key, (own) => this.setBool(own, value));
  }

  getPrivyNumber(key: string, def = 0): number {
    return this.withPersonKey('getPrivyNumber', key, (own) => this.getNumber(own, def)) ?? def;
  }

  setPrivyNumber(key: string, value: number): void {
    this.withPersonKey('setPrivyNumber', key, (own) => this.setNumber(own, value));
  }

  getPrivyString(key: string, def = ''): string {
    return this.withPersonKey('getPrivyString', key, (own) => this.getString(own, def)) ?? def;
  }

  setPrivyString(key: string, value: string): void {
    this.withPersonKey('setPrivyString', key, (own) => this.setString(own, value));
  }

  getPrivyObject<T>(key: string, def: T | null = null): T | null {
    return this.withPersonKey('getPrivyObject', key, (own) => this.getObject(own, def)) ?? def;
  }

  setPrivyObject(key: string, value: object): void {
    this.withPersonKey('setPrivyObject', key, (own) => this.setObject(own, value));
  }

  getPrivyArray<T>(key: string, def: T[] | null = null): T[] | null {
    return this.withPersonKey('getPrivyArray', key, (own) => this.getArray(own, def)) ?? def;
  }

  setPrivyArray(key: string, value: unknown[]): void {
    this.withPersonKey('setPrivyArray', key, (own) => this.setArray(own, value));
  }

  pushAllDataSave(): void {
    gameManager.vo.cloudSave.uploadNow();
  }

  clearRemoteDataSave(): void {
    gameManager.vo.cloudSave.clear();
  }

  private parseValue<T>(operation: string, key: string, def: T | null): T | null {
    const text = this.localSaveStorage.get(key);
    if (text === null) return def;
    try {
      const value = JSON.parse(String(text)) as T | null;
      if (value === null) Log.error(`StorageManager.${operation} error`, key);
      return value;
    } catch {
      Log.error(`StorageManager.${operation} error`, key);
      return def;
    }
  }

  private storeValue(operation: string, key: string, value: unknown): void {
    if (value) this.localSaveStorage.set(key, JSON.stringify(value));
    else Log.error(`StorageManager.${operation} null`, key);
  }

  private withPersonKey<T>(operation: string, key: string, run: (ownKey: string) => T): T | undefined {
    if (this._personKey) return run(this._personKey + key);
    Log.error(`${operation} _personKey null`);
    return undefined;
  }
}

// Save when the player leaves the page, because the player may never return or continue in another tab or window.
system.on('hide', () => StorageManager.instance.localSaveStorage.suspend());
system.on('blur', () => StorageManager.instance.localSaveStorage.suspend());
system.on('show', () => StorageManager.instance.localSaveStorage.resume());
system.on('focus', () => StorageManager.instance.localSaveStorage.resume());
