import LZString from 'lz-string';
import { log } from '#engine';
import { Log } from '#game/framework/Log';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { StorageID } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { forgetPendingSaves } from '#game/vo/PendingSave';
import { StoredCopy } from '#game/vo/StoredCopy';
import { VoManager } from '#game/vo/VoManager';
import { isWritingPage, loadAnew } from '#game/vo/writingPage';

/** Seconds until what the host had no room for is offered to it again. */
const RETRY = 10;
/** So many times does a start wait a second for a host that fails to read. */
const PATIENCE = 5;

/** Typed values in the host's storage. An empty text counts as nothing. */
export class StorageManager {
  private static _instance: StorageManager | undefined;

  static get instance(): StorageManager {
    StorageManager._instance ??= new StorageManager();
    return StorageManager._instance;
  }

  readonly copy = new StoredCopy();
  private _personKey: string | undefined;
  /** What the host failed to read may be whole: it is not written over. */
  private readonly unread = new Set<string>();
  /** What of it the login asked for: the player began with less than he has, and does so anew when it can be read. */
  private missed: ReadonlySet<string> = new Set();
  private patience = PATIENCE;
  /** What was read for whoever asks next. */
  private readonly ahead = new Map<string, StoredValue | null>();
  /** What the host doesn't take lasts until the game is closed. */
  private readonly unstored = new Map<string, StoredValue>();
  private retry: Watcher | undefined;
  /** Once a start. */
  private isFullTold = false;

  get personKey(): string | undefined {
    return this._personKey;
  }

  /** Whether the host holds everything that the game has. */
  get isWhole(): boolean {
    return this.unstored.size === 0;
  }

  /** Some hosts fail for a moment: after that one they may answer. False when they never do. */
  async patiently(read: () => void): Promise<boolean> {
    for (;;) {
      try {
        read();
        return true;
      } catch (error) {
        if (this.patience === 0) {
          log.warn('The start waits no longer for the device', error);
          return false;
        }
        this.patience--;
        await Time.wait(1);
      }
    }
  }

  /** Reads what is asked for next: who makes a bag or a record can't wait. False when something stays unread. */
  readAhead(...keys: string[]): Promise<boolean> {
    let left = keys;
    return this.patiently(() => {
      left = left.filter((key) => !this.keep(key));
      if (left.length > 0) throw new Error(`${left} could not be read`);
    });
  }

  /** As `readAhead`, for all that the player has. The host may fail to list it, too. */
  async readAllAhead(): Promise<void> {
    const keys = new Set<string>([StorageID.UserData, StorageID.VIruRiza]);
    await this.patiently(() => quorinSdk.forEachStorage((key) => void keys.add(key)));
    await this.readAhead(...keys);
  }

  /** The login is over: from now on whoever asks hears what the host says then. */
  forgetAhead(): void {
    this.ahead.clear();
    this.missed = new Set(this.unread);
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

  /** Never fails: a fight that is over must end also where the host can't delete it yet. */
  remove(key: string): void {
    // Also what could not be read goes.
    this.unread.delete(key);
    this.write(key, '');
  }

  clear(): void {
    forgetPendingSaves();
    this.unstored.clear();
    this.unread.clear();
    this.ahead.clear();
    this.copy.clear();
    quorinSdk.clearStorage();
  }

  /** Every value that the player has, unchanged; fails when one can't be read. */
  getAll(): Record<string, StoredValue> {
    if (this.unread.size > 0) throw new Error(`${[...this.unread]} could not be read`);
    const keys = new Set(this.unstored.keys());
    quorinSdk.forEachStorage((key) => void keys.add(key));
    const values: Record<string, StoredValue> = {};
    for (const key of keys) {
      const value = this.unstored.get(key) ?? quorinSdk.getStorageItem(key);
      if (value) values[key] = value;
    }
    return values;
  }

  /** Whatever there was and has gone or changed, and then what could not be stored until now. */
  storeAll(): void {
    const late = [...this.unstored];
    for (const [key, value] of this.copy.entries) this.write(key, value);
    for (const [key, value] of late) this.write(key, value);
  }

  /** The player may never come back: what the host refused is offered to it now, not after the pause. */
  storeLate(): void {
    if (!this.retry?.enable) return;
    this.retry.cancel();
    this.storeAgain();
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

  pushAllDataSave(): void {
    VoManager.instance.cloudSave.pendingPush.now();
  }

  clearRemoteDataSave(): void {
    VoManager.instance.cloudSave.clear();
  }

  private keep(key: string): boolean {
    const value = this.read(key);
    const isRead = !this.unread.has(key);
    if (isRead) this.ahead.set(key, value);
    return isRead;
  }

  private read(key: string): StoredValue | null {
    const held = this.unstored.get(key);
    if (held !== undefined) return held === '' ? null : held;
    const known = this.ahead.get(key);
    if (this.ahead.delete(key)) return known!;
    try {
      const value = this.ask(key);
      this.unread.delete(key);
      return value;
    } catch (error) {
      if (!this.unread.has(key)) log.error(`"${key}" could not be read and stays as it is`, error);
      this.unread.add(key);
      return null;
    }
  }

  private ask(key: string): StoredValue | null {
    const value = quorinSdk.getStorageItem(key);
    return value === undefined || value === '' ? null : value;
  }

  private write(key: string, value: StoredValue): void {
    this.ahead.delete(key);
    const isKnown = this.unstored.has(key);
    this.unstored.set(key, value);
    if (!isWritingPage()) return;
    try {
      if (this.isUnseen(key)) {
        if (this.missed.has(key)) loadAnew(VoManager.instance.openId);
        return;
      }
      this.put(key, value);
      this.unstored.delete(key);
      if (isKnown && this.isWhole) VoManager.instance.cloudSave.catchUp();
    } catch (error) {
      if (!isKnown) log.error(`"${key}" could not be stored: it lasts until the game is closed`, error);
      if (!this.retry?.enable) this.retry = Time.delay(RETRY, () => this.storeAgain());
    }
  }

  /** Some hosts fail without a word. One that has an entry but gives nothing for it counts as one of them. */
  private put(key: string, value: StoredValue): void {
    if (value === '') {
      quorinSdk.removeStorageItem(key);
      return;
    }
    quorinSdk.setStorageItem(key, value);
    if (String(quorinSdk.getStorageItem(key)) !== String(value)) throw new Error('The host has not kept it');
  }

  /** Whether the host has something there that the game doesn't know; fails as long as it can't tell. */
  private isUnseen(key: string): boolean {
    if (!this.unread.has(key)) return false;
    if (this.ask(key) !== null) return true;
    this.unread.delete(key);
    return false;
  }

  private storeAgain(): void {
    for (const [key, value] of [...this.unstored]) this.write(key, value);
    if (this.isWhole || this.isFullTold || quorinSdk.hasCloudSave) return;
    this.isFullTold = true;
    SdkAlertAdapter.showNormalTipsOnce('存储空间已满，进度无法保存');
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
