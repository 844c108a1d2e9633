import { log, platform, storage } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { StorageID } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { parseJsonObject } from '#game/vo/fields';
import { getLastPlayerId, getStorageOwner, setLastPlayerId, switchToPlayerAtNextStart } from './accounts';
import { BrowserTabLock } from './BrowserTabLock';
import { saveChangedBagsAndRecords } from './DelayedSave';
import { type Entries, getSaveKeys, readStoredEntries, readWithRetries, writeOrRemoveEntry } from './device';
import { isProgressUnchanged } from './progress';
import { restartGame } from './restartGame';

/** Seconds until a failed read or write is tried again. */
const STORAGE_RETRY_DELAY_SECONDS = 10;
/** Seconds that a tab may need to save its last changes after the player has switched to another one. */
const TAB_SWITCH_SECONDS = 0.5;
/**
 * Duration of each of the two movements of the warning that progress can't be saved, in seconds. It is longer than for
 * other messages, because the player has to read a whole sentence, and the warning only appears once.
 */
const FAILED_SAVE_WARNING_MOVE_SECONDS = 2;

/**
 * - `unopened`: Before the login. Reads and writes go straight to the device.
 * - `opening`: The login is reading the save. Changes stay in memory.
 * - `open`: Everything is in memory, and each change is also written to the device.
 * - `detached`: The login couldn't find out what the device contains. Nothing is written unless the device turns out to
 *   be empty, because that could overwrite the player's progress.
 * - `closed`: The game is restarting. Its data may be outdated, so nothing is written any more.
 */
type State = 'unopened' | 'opening' | 'open' | 'detached' | 'closed';

/** The player's save on this device. The login reads it into memory, and from then on the game works with this copy. */
export class LocalSave {
  private state: State = 'unopened';
  /** ID of the player who owns this save. Empty until the platform has identified a player for the first time. */
  private playerId = '';
  /** What the device contains, as far as this page knows. Empty before the login. */
  private readonly storedEntries: Entries = new Map();
  /** Changes that haven't been written to the device yet. An empty string removes the entry. */
  private readonly unsavedChanges: Entries = new Map();
  /**
   * Keys of entries that the device may contain, but that the game doesn't know because they couldn't be read. Nothing
   * overwrites these entries. Undefined until the device has listed its entries.
   */
  private unknownKeys: Set<string> | undefined;
  /** Whether an unknown entry can be read now. The game has to restart to use it. */
  private needsRestart = false;
  private hasRequestedRestart = false;
  private readonly lock = new BrowserTabLock();
  /** Resolves when the tab that the player has left has had enough time to save its last changes. */
  private tabSwitch = Promise.resolve();
  private retryTimer: Watcher | undefined;
  /** Whether the game has told the player that progress can't be saved. */
  private hasWarnedAboutFailedSave = false;

  /** All entries, including changes that haven't been written to the device yet. */
  get entries(): Entries {
    return new Map([...this.storedEntries, ...this.unsavedChanges]);
  }

  get isClosed(): boolean {
    return this.state === 'closed';
  }

  /** Whether the game knows everything that the device contains. Only then, the cloud save may be replaced. */
  private get hasReadAllEntries(): boolean {
    return this.state === 'open' && this.unknownKeys?.size === 0;
  }

  /** Whether entries may be read from the device and written to it. */
  private get canUseStorage(): boolean {
    return this.state === 'unopened' || this.state === 'open';
  }

  /** Reads the player's save. If the platform hasn't identified the player, the last player's save is opened. */
  async open(player: string): Promise<void> {
    await this.tabSwitch;
    if (quorinSdk.isWebDev) this.lock.claim();
    this.playerId = player || (await readWithRetries(getLastPlayerId).catch(() => ''));
    this.state = 'opening';
    this.unknownKeys = undefined;
    // Set the owner even if the save can't be read. Otherwise, features that use the engine's storage could write to
    // another player's save.
    storage.owner = this.playerId;
    try {
      await readWithRetries(() => this.load());
    } catch (error) {
      log.error('Some of the saved progress could not be read', error);
      this.retryLater();
    }
    this.state = this.unknownKeys ? 'open' : 'detached';
    this.flush();
  }

  /** Whether this player's save is open and has been read completely. */
  isLoadedForPlayer(player: string): boolean {
    return this.hasReadAllEntries && this.playerId === player;
  }

  /** Returns false if this save belongs to another player. If it has no owner yet, the player becomes its owner. */
  assignToPlayer(player: string): boolean {
    if (this.playerId && this.playerId !== player) return false;
    this.playerId = player;
    setLastPlayerId(player);
    return true;
  }

  get(key: string): StoredValue | null {
    const value = this.unsavedChanges.get(key) ?? this.storedEntries.get(key) ?? this.readFromDevice(key);
    return value === '' ? null : value;
  }

  /** Changes an entry, or removes it if the value is an empty string. */
  set(key: string, value: StoredValue): void {
    this.unsavedChanges.set(key, value);
    // An entry that is removed no longer has to be read.
    if (value === '') this.unknownKeys?.delete(key);
    this.flush();
  }

  clear(): void {
    this.storedEntries.clear();
    this.unsavedChanges.clear();
    this.unknownKeys?.clear();
    quorinSdk.clearStorage();
  }

  /** Writes all unsaved changes to the device. Changes that the device rejects are written again later. */
  flush(): void {
    this.retryFailedReads();
    if (!this.canUseStorage || this.unsavedChanges.size === 0 || !this.acquireTabLock()) return;
    let isEverythingWritten = true;
    for (const [key, value] of this.unsavedChanges)
      if (key !== StorageID.UserData && !this.writeToStorage(key, value)) isEverythingWritten = false;
    const record = this.unsavedChanges.get(StorageID.UserData);
    // The login compares this record's timestamp with the one in the cloud to find the newer save. The record therefore
    // keeps its old timestamp until everything else is written.
    if (record !== undefined)
      this.writeToStorage(
        StorageID.UserData,
        isEverythingWritten ? record : this.serializeWithStoredTimestamp(record),
      );
  }

  /** Called when the player leaves this tab or switches to another window. */
  suspend(): void {
    saveChangedBagsAndRecords();
    // A tab that was opened in the background may hold the lock, although the player has only used this one.
    if (this.needsTabLock && !this.hasOtherTabMadeProgress()) this.claimBrowserTabLock();
    this.flush();
  }

  /** Called when the player returns to this tab. */
  resume(): void {
    if (this.lock.holder === 'another tab' && !this.reloadIfOutdated()) this.flush();
    // Check again, because browsers may notify this tab before the other one saves its last changes.
    Time.delay(TAB_SWITCH_SECONDS, () => this.reloadIfOutdated());
    this.tabSwitch = Time.wait(TAB_SWITCH_SECONDS);
  }

  /**
   * Restarts the game with this player's save, which may be the current one. `canRepeat` is whether the next start would
   * restart again if the device couldn't store this save.
   */
  closeSaveAndRestartGame(player: string, canRepeat = true): void {
    if (this.state === 'closed') return;
    this.flush();
    this.state = 'closed';
    const isOtherPlayer = player !== this.playerId;
    if (isOtherPlayer) switchToPlayerAtNextStart(player);
    if (isOtherPlayer || (canRepeat && this.unsavedChanges.size > 0)) restartGame(player);
    else platform.reload();
  }

  /** Reads all entries that haven't been read yet. Throws an error if any of them still can't be read. */
  private load(): void {
    this.unknownKeys = readStoredEntries(
      this.unknownKeys ?? this.switchStorageToPlayer(),
      this.storedEntries,
    );
    this.playerId ||= String(parseJsonObject(this.storedEntries.get(StorageID.UserData)).openId ?? '');
    if (this.unknownKeys.size > 0) throw new Error(`${[...this.unknownKeys]} could not be read`);
  }

  /**
   * Selects the player's entries on this device, and returns their keys. Throws an error if the device can't be read.
   */
  private switchStorageToPlayer(): Set<string> {
    storage.owner = getStorageOwner(this.playerId);
    return getSaveKeys();
  }

  /** Reads an entry that isn't in memory, because the login hasn't run yet or because the platform didn't list it. */
  private readFromDevice(key: string): StoredValue | null {
    if (!this.canUseStorage || this.unknownKeys?.has(key)) return null;
    try {
      const value = quorinSdk.getStorageItem(key);
      if (value !== null) this.updateStoredEntry(key, value);
      return value;
    } catch (error) {
      log.error(`"${key}" could not be read`, error);
      if (this.state === 'open') {
        this.unknownKeys?.add(key);
        this.retryLater();
      }
      return null;
    }
  }

  /** Returns whether this tab may write to the device. Takes the lock if the player is using this tab. */
  private acquireTabLock(): boolean {
    if (this.lock.holder === 'this tab') return true;
    if (!platform.isInFront() || this.reloadIfOutdated() || !this.needsTabLock) return false;
    this.claimBrowserTabLock();
    return true;
  }

  /**
   * Whether this tab has new progress, or has to save everything again because the browser's storage was cleared. In all
   * other cases, it leaves the lock to the other tab. Tabs see each other's changes with a delay, so a tab that the
   * player only passes could overwrite them.
   */
  private get needsTabLock(): boolean {
    const { holder } = this.lock;
    if (holder === 'another tab') return !isProgressUnchanged(this.storedEntries, this.entries);
    return holder === 'no tab';
  }

  /** Reloads the page if another tab has saved new progress. Returns whether it did. */
  private reloadIfOutdated(): boolean {
    if (this.state !== 'open' || !this.hasOtherTabMadeProgress()) return false;
    this.state = 'closed';
    platform.reload();
    return true;
  }

  private hasOtherTabMadeProgress(): boolean {
    if (this.lock.holder !== 'another tab') return false;
    const current: Entries = new Map();
    readStoredEntries(getSaveKeys(), current);
    return !isProgressUnchanged(this.storedEntries, current);
  }

  /** Takes the lock. The next flush writes all entries, because the storage may have been cleared or changed. */
  private claimBrowserTabLock(): void {
    this.lock.claim();
    for (const [key, value] of this.storedEntries)
      if (!this.unsavedChanges.has(key)) this.unsavedChanges.set(key, value);
  }

  private serializeWithStoredTimestamp(record: StoredValue): string {
    const { saveDataTime } = parseJsonObject(this.storedEntries.get(StorageID.UserData));
    return JSON.stringify({ ...parseJsonObject(record), saveDataTime });
  }

  /** Returns whether the device has accepted the value. */
  private writeToStorage(key: string, value: StoredValue): boolean {
    if (this.unknownKeys?.has(key)) return false;
    let isConfirmed: boolean;
    try {
      isConfirmed = writeOrRemoveEntry(key, value);
    } catch (error) {
      if (!this.retryTimer?.enable) log.error(`"${key}" could not be stored yet`, error);
      this.retryLater();
      return false;
    }
    this.updateStoredEntry(key, value);
    // Write the value again later if the device couldn't confirm it.
    if (!isConfirmed) this.retryLater();
    else if (this.unsavedChanges.get(key) === value) this.unsavedChanges.delete(key);
    return true;
  }

  private updateStoredEntry(key: string, value: StoredValue): void {
    if (this.state === 'unopened') return;
    if (value === '') this.storedEntries.delete(key);
    else this.storedEntries.set(key, value);
  }

  private retryLater(): void {
    if (!this.retryTimer?.enable)
      this.retryTimer = Time.delay(STORAGE_RETRY_DELAY_SECONDS, () => this.retryFailedReadsAndWrites());
  }

  /**
   * Repeats failed reads. Entries that turn out to be missing can be written now. The others stay unknown until the
   * game has restarted.
   */
  private retryFailedReads(): void {
    if (this.unknownKeys?.size === 0 || (this.state !== 'open' && this.state !== 'detached')) return;
    const found: Entries = new Map();
    try {
      const unread = readStoredEntries(this.unknownKeys ?? this.switchStorageToPlayer(), found);
      this.unknownKeys = new Set([...unread, ...found.keys()]);
    } catch {
      // The device still can't list its entries.
    }
    this.needsRestart = found.size > 0;
    if (this.unknownKeys?.size === 0) this.state = 'open';
    else this.retryLater();
  }

  private retryFailedReadsAndWrites(): void {
    this.flush();
    if (this.state === 'closed' || !this.retryTimer?.enable) return;
    if (this.needsRestart && !this.hasRequestedRestart) {
      this.hasRequestedRestart = true;
      saveChangedBagsAndRecords();
      // If the player declines, the game continues and saves everything except the unknown entries.
      restartGame(this.playerId);
      return;
    }
    if (this.hasWarnedAboutFailedSave || (quorinSdk.isCloudSaveAvailable && this.hasReadAllEntries)) return;
    this.hasWarnedAboutFailedSave = true;
    SdkAlertAdapter.showNormalTipsOnce('存储空间已满，进度无法保存', null, FAILED_SAVE_WARNING_MOVE_SECONDS);
  }
}
