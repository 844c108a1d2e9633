import LZString from 'lz-string';
import { log } from '#engine';
import { Log } from '#game/framework/Log';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { forgetPendingSaves } from '#game/vo/PendingSave';
import { VoManager } from '#game/vo/VoManager';
import { StorageID } from './StorageID';
import { Time } from './Time';

/** Typed values in the host's storage, and the cloud save made of all of them. An empty text counts as nothing. */
export class StorageManager {
  static readonly instance = new StorageManager();

  private _personKey: string | undefined;
  /** What the host failed to read may be whole: it is not written over. */
  private readonly unread = new Set<string>();

  get personKey(): string | undefined {
    return this._personKey;
  }

  getBool(key: string, def = false): boolean {
    const value = this.read(key);
    return value === null ? def : Number(value) !== 0;
  }

  setBool(key: string, value: boolean): void {
    this.write(key, value ? 1 : 0);
  }

  getNumber(key: string, def = 0): number {
    const value = this.read(key);
    const number = Number(value);
    return value === null || Number.isNaN(number) ? def : number;
  }

  setNumber(key: string, value: number): void {
    this.write(key, value);
  }

  getString(key: string, def = '', compressed = false): string {
    const value = this.read(key);
    if (value === null) return def;
    return compressed ? LZString.decompressFromBase64(String(value)) || def : String(value);
  }

  setString(key: string, value: string, compress = false): void {
    this.write(key, compress ? LZString.compressToBase64(value) : value);
  }

  getItem(key: string, compressed = true): string {
    return this.getString(key, '', compressed);
  }

  setItem(key: string, value: string, compress = true): void {
    this.setString(key, value, compress);
  }

  getObject<T>(key: string, def: T | null = null): T | null {
    return this.parse('getObject', key, def);
  }

  setObject(key: string, value: object | null | undefined): void {
    this.store('setObject', key, value);
  }

  getArray<T>(key: string, def: T[] | null = null): T[] | null {
    return this.parse('getArray', key, def);
  }

  setArray(key: string, value: unknown[] | null | undefined): void {
    this.store('setArray', key, value);
  }

  remove(key: string): void {
    quorinSdk.removeStorageItem(key);
  }

  clear(): void {
    forgetPendingSaves();
    quorinSdk.clearStorage();
  }

  /** From now on the privy operations keep their values under keys that begin with this. */
  setPersonKey(prefix: string): void {
    this._personKey = prefix;
  }

  getPrivyBool(key: string, def = false): boolean {
    return this.privy('getPrivyBool', key, (own) => this.getBool(own, def)) ?? def;
  }

  setPrivyBool(key: string, value: boolean): void {
    this.privy('setPrivyBool', key, (own) => this.setBool(own, value));
  }

  getPrivyNumber(key: string, def = 0): number {
    return this.privy('getPrivyNumber', key, (own) => this.getNumber(own, def)) ?? def;
  }

  setPrivyNumber(key: string, value: number): void {
    this.privy('setPrivyNumber', key, (own) => this.setNumber(own, value));
  }

  getPrivyString(key: string, def = ''): string {
    return this.privy('getPrivyString', key, (own) => this.getString(own, def)) ?? def;
  }

  setPrivyString(key: string, value: string): void {
    this.privy('setPrivyString', key, (own) => this.setString(own, value));
  }

  getPrivyObject<T>(key: string, def: T | null = null): T | null {
    return this.privy('getPrivyObject', key, (own) => this.getObject(own, def)) ?? def;
  }

  setPrivyObject(key: string, value: object): void {
    this.privy('setPrivyObject', key, (own) => this.setObject(own, value));
  }

  getPrivyArray<T>(key: string, def: T[] | null = null): T[] | null {
    return this.privy('getPrivyArray', key, (own) => this.getArray(own, def)) ?? def;
  }

  setPrivyArray(key: string, value: unknown[]): void {
    this.privy('setPrivyArray', key, (own) => this.setArray(own, value));
  }

  /** Sends everything that is stored to the cloud save, the player record stamped with the time of it. */
  pushAllDataSave(): void {
    const { openId, isCloudRead, userVo } = VoManager.instance;
    log.info('[pushAllDataSave][保存数据到远端]');
    if (!openId || !isCloudRead) return;
    userVo.saveDataTime = Time.serverTimeMs;
    VoManager.instance.saveUserData();
    const saved: [string, StoredValue][] = [];
    quorinSdk.forEachStorage((key) => {
      const value = quorinSdk.getStorageItem(key);
      if (value) saved.push([key, value]);
    });
    this.push(Object.fromEntries(saved));
  }

  clearRemoteDataSave(): void {
    this.push('');
  }

  /** A push that fails is made good by the next one. */
  private push(value: unknown): void {
    quorinSdk.pushDataSave(StorageID.GameTag, value).catch(() => {});
  }

  private read(key: string): StoredValue | null {
    try {
      const value = quorinSdk.getStorageItem(key);
      this.unread.delete(key);
      return value === undefined || value === '' ? null : value;
    } catch (error) {
      this.unread.add(key);
      log.error(`"${key}" could not be read and stays as it is`, error);
      return null;
    }
  }

  private write(key: string, value: StoredValue): void {
    if (!this.unread.has(key)) quorinSdk.setStorageItem(key, value);
  }

  private parse<T>(operation: string, key: string, def: T | null): T | null {
    const text = this.read(key);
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

  private store(operation: string, key: string, value: unknown): void {
    if (value) this.write(key, JSON.stringify(value));
    else Log.error(`StorageManager.${operation} null`, key);
  }

  private privy<T>(operation: string, key: string, run: (ownKey: string) => T): T | undefined {
    if (this._personKey) return run(this._personKey + key);
    Log.error(`${operation} _personKey null`);
    return undefined;
  }
}
