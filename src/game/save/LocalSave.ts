import { host, log, storage } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { StorageID } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { parseFields } from '#game/vo/fields';
import { getLastPlayer, getStorageOwner, openAtNextStart, setLastPlayer } from './accounts';
import { type Entries, listKeys, readEntries, withRetries, writeEntry } from './device';
import { isSameProgress } from './progress';
import { restartGame } from './restartGame';
import { TabLock } from './TabLock';

/** Seconds until a failed read or write is tried again. */
const RETRY_SECONDS = 10;

/**
 * - `unopened`: Before the login. Reads and writes go straight to the device.
 * - `open`: Everything is in memory, and each change is also written to the device.
 * - `detached`: The login couldn't find out what the device contains. Nothing is written until it can, because that
 *   could overwrite the player's progress.
 * - `closed`: The game is restarting. Its data may be outdated, so nothing is written any more.
 */
type State = 'unopened' | 'open' | 'detached' | 'closed';

/**
 * Everything that the player has on this device. The login reads it into memory, and from then on the game works with
 * this copy.
 */
export class LocalSave {
  private state: State = 'unopened';
  /** The owner of this save. Empty until the platform has identified a player for the first time. */
  private player = '';
  /** What the device contains, as far as this page knows. Empty before the login. */
  private readonly snapshot: Entries = new Map();
  /** Changes that the device doesn't have yet. An empty text removes the entry. */
  private readonly dirty: Entries = new Map();
  /** Keys of single entries that couldn't be read. They aren't overwritten until they can be read. */
  private unread = new Set<string>();
  private readonly lock = new TabLock();
  private retryTimer: Watcher | undefined;
  /** Whether the player knows that progress can't be saved. */
  private isPlayerNotified = false;

  /** All entries, with the changes that the device doesn't have yet. */
  get entries(): Entries {
    return new Map([...this.snapshot, ...this.dirty]);
  }

  get isClosed(): boolean {
    return this.state === 'closed';
  }

  /** Whether entries may be read from the device and written to it. */
  private get isConnected(): boolean {
    return this.state === 'unopened' || this.state === 'open';
  }

  /** Reads the player's save. If the platform hasn't identified the player, the save of the last one is opened. */
  async open(player: string): Promise<void> {
    if (quorinSdk.isWebDev) this.lock.claim();
    this.player = player || (await withRetries(getLastPlayer).catch(() => ''));
    this.state = 'detached';
    // If the device can't be read, features that use the engine's storage must not write into another player's save.
    storage.owner = this.player;
    try {
      await withRetries(() => this.load());
    } catch (error) {
      log.error('Some of the saved progress could not be read', error);
      this.retryLater();
    }
  }

  /** Whether the save of this player is open and has been read completely. */
  isOpenFor(player: string): boolean {
    return this.state === 'open' && this.unread.size === 0 && this.player === player;
  }

  /** Returns false if this save belongs to another player. If it has no owner yet, the player becomes its owner. */
  assignTo(player: string): boolean {
    if (this.player && this.player !== player) return false;
    this.player = player;
    setLastPlayer(player);
    return true;
  }

  get(key: string): StoredValue | null {
    const value = this.dirty.get(key) ?? this.snapshot.get(key) ?? this.read(key);
    return value === '' ? null : value;
  }

  /** Changes an entry, or removes it if the value is an empty text. */
  set(key: string, value: StoredValue): void {
    this.dirty.set(key, value);
    // An entry can be removed without being read.
    if (value === '') this.unread.delete(key);
    this.flush();
  }

  clear(): void {
    this.snapshot.clear();
    this.dirty.clear();
    this.unread.clear();
    quorinSdk.clearStorage();
  }

  /** Writes all changes that the device doesn't have yet. Those that fail are tried again later. */
  flush(): void {
    if (!this.isConnected || !this.canWrite()) return;
    for (const [key, value] of this.dirty) if (key !== StorageID.UserData) this.write(key, value);
    const record = this.dirty.get(StorageID.UserData);
    // The login compares the time stamps of this record and the one in the cloud to find out which save is newer.
    // Therefore, the record keeps its old stamp until everything else is written.
    if (record !== undefined)
      this.write(StorageID.UserData, this.dirty.size > 1 ? this.withOldStamp(record) : record);
  }

  /** Called when the player returns to this tab. If he has made progress in another one, the page reloads with it. */
  resume(): void {
    if (this.state !== 'open' || this.lock.holder !== 'another tab') return;
    const current: Entries = new Map();
    readEntries(listKeys(), current);
    if (isSameProgress(this.snapshot, current)) {
      this.takeLock();
      this.flush();
    } else {
      this.state = 'closed';
      host.reload();
    }
  }

  /** Restarts the game with what is saved now, or with the save of another player. */
  restart(player = this.player): void {
    if (this.state === 'closed') return;
    this.flush();
    this.state = 'closed';
    if (player !== this.player) openAtNextStart(player);
    restartGame(player);
  }

  /** Reads everything that hasn't been read yet. Throws an error if some of it still can't be read. */
  private load(): void {
    if (this.state === 'detached') {
      storage.owner = getStorageOwner(this.player);
      this.unread = listKeys();
      this.state = 'open';
    }
    this.unread = readEntries(this.unread, this.snapshot);
    this.player ||= String(parseFields(this.snapshot.get(StorageID.UserData)).openId ?? '');
    if (this.unread.size > 0) throw new Error(`${[...this.unread]} could not be read`);
  }

  /** Reads an entry that isn't in memory, because the login hasn't run yet or because the platform didn't list it. */
  private read(key: string): StoredValue | null {
    if (!this.isConnected || this.unread.has(key)) return null;
    try {
      const value = quorinSdk.getStorageItem(key);
      if (value !== null) this.updateSnapshot(key, value);
      return value;
    } catch (error) {
      log.error(`"${key}" could not be read`, error);
      if (this.state === 'open') {
        this.unread.add(key);
        this.retryLater();
      }
      return null;
    }
  }

  /** In a browser, several tabs share one storage, and only the one that holds the lock may write. */
  private canWrite(): boolean {
    if (this.lock.holder === 'this tab') return true;
    if (!host.isInFront()) return false;
    // The player is using this tab, so he has cleared the browser's storage or opened another tab in the background.
    this.takeLock();
    return true;
  }

  /** Lets this tab write from now on. The next flush writes everything, because the device may have other data. */
  private takeLock(): void {
    this.lock.claim();
    for (const [key, value] of this.snapshot) if (!this.dirty.has(key)) this.dirty.set(key, value);
  }

  private withOldStamp(record: StoredValue): string {
    const { saveDataTime } = parseFields(this.snapshot.get(StorageID.UserData));
    return JSON.stringify({ ...parseFields(record), saveDataTime });
  }

  /** Writes a value. If that succeeds, the device has this change. */
  private write(key: string, value: StoredValue): void {
    if (this.unread.has(key)) return;
    try {
      writeEntry(key, value);
    } catch (error) {
      if (!this.retryTimer?.enable) log.error(`"${key}" could not be stored yet`, error);
      this.retryLater();
      return;
    }
    this.updateSnapshot(key, value);
    if (this.dirty.get(key) === value) this.dirty.delete(key);
  }

  private updateSnapshot(key: string, value: StoredValue): void {
    if (this.state === 'unopened') return;
    if (value === '') this.snapshot.delete(key);
    else this.snapshot.set(key, value);
  }

  private retryLater(): void {
    if (!this.retryTimer?.enable) this.retryTimer = Time.delay(RETRY_SECONDS, () => this.retry());
  }

  private retry(): void {
    if (this.state === 'closed') return;
    this.flush();
    const { size } = this.snapshot;
    try {
      this.load();
    } catch {
      this.retryLater();
    }
    if (this.snapshot.size > size) {
      // The game has started without what was found now, so its changes must not replace it.
      this.dirty.clear();
      this.restart();
      return;
    }
    this.flush();
    if (!this.retryTimer?.enable || this.isPlayerNotified || quorinSdk.hasCloudSave) return;
    this.isPlayerNotified = true;
    SdkAlertAdapter.showNormalTipsOnce('存储空间已满，进度无法保存');
  }
}
