import { host, log, storage } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { StorageID } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { parseFields } from '#game/vo/kinds';
import { lastPlayer, openNext, placeOf, rememberPlayer } from './accounts';
import { type Entries, patiently, readEntries, readEntry, writeEntry } from './device';
import { isSameProgress } from './progress';
import { restart } from './restart';
import { TabLock } from './TabLock';

/** Seconds until a device that has failed is tried again. */
const RETRY = 10;

/**
 * - `attached`: every change is written to the device.
 * - `detached`: the login could not read the device. Nothing is written until it can be read, so nothing is overwritten unseen.
 * - `closed`: the game is restarting. What this page knows may be out of date, so it writes nothing any more.
 */
type State = 'attached' | 'detached' | 'closed';

/**
 * Everything that the player has on this device. The login reads it into memory, and from then on the game works with that
 * copy. Each change is written to the device at once; what the device refuses stays dirty and is tried again.
 */
export class LocalSave {
  /** Whose game this is; empty until the host has named him once. */
  private player = '';
  private state: State = 'attached';
  /** What the device holds, as far as this page knows. There is none before the login. */
  private snapshot: Entries | undefined;
  /** Keys of single entries that the login could not read. They aren't overwritten unseen, either. */
  private readonly unread = new Set<string>();
  /** Changes that the device lacks. An empty text removes its entry. */
  private readonly dirty: Entries = new Map();
  private readonly lock = new TabLock();
  private retryTimer: Watcher | undefined;
  /** That his progress can't be stored. */
  private isPlayerTold = false;

  /** Everything that the player has. */
  get entries(): Entries {
    return new Map([...(this.snapshot ?? []), ...this.dirty]);
  }

  /** Reads the player's game. When the host names nobody, that is the game of whoever played last. */
  async open(player: string): Promise<void> {
    if (quorinSdk.isWebDev) this.lock.claim();
    this.player = player || (await patiently(lastPlayer).catch(() => ''));
    this.state = 'detached';
    try {
      await patiently(() => this.load());
    } catch (error) {
      log.error('Something that the player has could not be read', error);
      this.retryLater();
    }
  }

  /** Whether this player's game is open, and known as a whole. */
  isOpenFor(player: string): boolean {
    return this.state === 'attached' && this.unread.size === 0 && this.player === player;
  }

  /** The host has said who plays. False if this is somebody else's game; one that belongs to nobody becomes his. */
  identify(player: string): boolean {
    if (this.player && this.player !== player) return false;
    this.player = player;
    rememberPlayer(player);
    return true;
  }

  get(key: string): StoredValue | null {
    const value = this.dirty.get(key) ?? this.snapshot?.get(key) ?? this.readThrough(key);
    return value === '' ? null : value;
  }

  /** An empty text removes the entry. */
  set(key: string, value: StoredValue): void {
    this.dirty.set(key, value);
    if (this.canWrite()) this.write(key);
  }

  clear(): void {
    this.snapshot?.clear();
    this.dirty.clear();
    quorinSdk.clearStorage();
  }

  /** Writes whatever the device lacks. */
  flush(): void {
    if (this.canWrite()) this.writeAll();
  }

  /** The player comes back to this tab. If he has earned something on another one meanwhile, the page loads that. */
  resume(): void {
    if (this.state !== 'attached' || this.lock.holder !== 'another tab') return;
    if (this.snapshot && isSameProgress(this.snapshot, readEntries())) {
      this.takeLock();
    } else {
      this.state = 'closed';
      host.reload();
    }
  }

  /** Restarts the game from what is stored by now, or with the game of another player. */
  restart(player = this.player): void {
    if (this.state === 'closed') return;
    const canWrite = this.canWrite();
    this.state = 'closed';
    if (canWrite) this.writeAll();
    if (player !== this.player) openNext(player);
    restart(player);
  }

  /** Fails if anything can't be read. */
  private load(): void {
    storage.owner = placeOf(this.player);
    this.unread.clear();
    this.snapshot = readEntries(this.unread);
    this.state = 'attached';
    this.player ||= String(parseFields(this.get(StorageID.UserData)).openId ?? '');
    if (this.unread.size > 0) throw new Error(`${[...this.unread]} could not be read`);
  }

  /** For what the snapshot lacks: everything before the login, and after it what the host didn't list or give. */
  private readThrough(key: string): StoredValue | null {
    const value = this.state === 'attached' ? readEntry(key) : null;
    if (value !== null) {
      this.snapshot?.set(key, value);
      this.unread.delete(key);
    }
    return value;
  }

  /** Several tabs share one storage, and only the one that holds the lock may write. */
  private canWrite(): boolean {
    if (this.state !== 'attached') return false;
    if (this.lock.holder === 'this tab') return true;
    if (!host.isInFront()) return false;
    // The player is on this tab. So he has emptied the storage, or opened a tab in the background and earned nothing there.
    this.takeLock();
    return true;
  }

  /** From now on this tab writes, beginning with everything that it has. */
  private takeLock(): void {
    this.lock.claim();
    for (const [key, value] of this.snapshot ?? []) if (!this.dirty.has(key)) this.dirty.set(key, value);
    this.writeAll();
  }

  private writeAll(): void {
    for (const key of [...this.dirty.keys()]) this.write(key);
  }

  private write(key: string): void {
    const value = this.dirty.get(key);
    if (value === undefined) return;
    const isEarly = key === StorageID.UserData && this.dirty.size > 1;
    const stored = isEarly ? this.withOldStamp(value) : value;
    try {
      if (value !== '' && this.isBack(key)) {
        this.dirty.delete(key);
        this.restart();
        return;
      }
      writeEntry(key, stored);
      this.unread.delete(key);
    } catch (error) {
      if (!this.retryTimer?.enable) log.error(`"${key}" could not be stored yet`, error);
      this.retryLater();
      return;
    }
    if (stored === '') this.snapshot?.delete(key);
    else this.snapshot?.set(key, stored);
    if (isEarly) return;
    this.dirty.delete(key);
    // If only the record is left, it gets its new stamp now.
    if (this.dirty.size === 1) this.write(StorageID.UserData);
  }

  /** Whether the device gives an entry without which the game has begun. Fails as long as it can't be read. */
  private isBack(key: string): boolean {
    return this.unread.has(key) && quorinSdk.getStorageItem(key) !== null;
  }

  /**
   * The login compares the time stamps of the player records to find out whether the device or the cloud has the later copy.
   * So on the device the record keeps its old stamp until everything else is written.
   */
  private withOldStamp(record: StoredValue): string {
    const { saveDataTime } = parseFields(this.snapshot?.get(StorageID.UserData));
    return JSON.stringify({ ...parseFields(record), saveDataTime });
  }

  private retryLater(): void {
    if (!this.retryTimer?.enable) this.retryTimer = Time.delay(RETRY, () => this.retry());
  }

  private retry(): void {
    if (this.state === 'detached') this.attach();
    this.flush();
    if (!this.retryTimer?.enable || this.isPlayerTold || quorinSdk.hasCloudSave) return;
    this.isPlayerTold = true;
    SdkAlertAdapter.showNormalTipsOnce('存储空间已满，进度无法保存');
  }

  /** Reads the device again. If it holds a game, that one takes the place of this one. Else this is a new player's. */
  private attach(): void {
    try {
      this.load();
    } catch {
      this.retryLater();
    }
    if (!this.snapshot?.size) return;
    this.dirty.clear();
    this.restart();
  }
}
