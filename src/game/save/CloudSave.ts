import { log } from '#engine';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { BACKPACK_BATTLE_RECORD_NAME, getRecordKey, StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { isJsonObject, type JsonObject } from '#game/vo/fields';
import type { VoManager } from '#game/vo/VoManager';
import { DelayedSave, saveChangedBagsAndRecords } from './DelayedSave';
import type { Entries } from './device';
import { isProgressUnchanged } from './progress';

/** Key on the backend server for a copy of a cloud save that can't be read. Support may be able to repair it. */
const DAMAGED_SAVE_KEY = `${StorageID.GameTag}-Damaged`;

/** If the player hasn't touched the screen for this long, another device may have replaced the cloud save. */
const MAX_TOUCH_PAUSE_MS = 60_000;

/** Seconds between the last change and its upload. */
const UPLOAD_DELAY_SECONDS = 10;

/** Requests time out earlier than this. If one takes longer, the phone has suspended the game in the meantime. */
const MAX_REQUEST_MS = 10_000;

const getSaveTimestamp = (record?: JsonObject | null): number => Number(record?.saveDataTime) || 0;

/**
 * The copy of the player's save on the backend server. The login compares the timestamps in the player records on the
 * device and in the cloud, and uses the newer save. From then on, changes on the device are uploaded to the cloud.
 */
export class CloudSave {
  /** The timestamp of the save on the device or of the cloud save, whichever is newer. */
  private newestSaveTimestamp = 0;
  /** Time in ms when this page last read the cloud save. 0 if it has to read it before the next upload. */
  private lastReadTime = 0;
  /** What the cloud save contained when this page last read or replaced it. */
  private cloudEntries: Entries | undefined;
  /** Time in ms when the player last touched the screen. */
  private lastTouchTime = 0;
  /** Whether a rewarded ad was playing when the game was last hidden. Some platforms hide the game during ads. */
  private wasHiddenByAd = false;
  private readonly delayedUpload = new DelayedSave(UPLOAD_DELAY_SECONDS, () => this.uploadSave());

  constructor(private readonly vo: VoManager) {}

  scheduleUpload(seconds?: number): void {
    if (quorinSdk.isCloudSaveAvailable) this.delayedUpload.schedule(seconds);
  }

  onHide(): void {
    this.wasHiddenByAd = !!gameManager?.AD?.isVideoIng;
  }

  /** Called when the player returns to the game and may have used another device in the meantime. */
  onShow(): void {
    // Closing an ad counts as a touch, so the cloud save is only read again if the player was away for long.
    if (this.wasHiddenByAd) this.onTouch();
    else this.readAgain();
  }

  /**
   * Called when the player touches the screen. Some platforms keep the screen on, so the player can return from another
   * device although this one was never hidden.
   */
  onTouch(): void {
    if (this.lastReadTime > 0 && !this.isInSync) this.readAgain();
    this.lastTouchTime = Time.clientTimeMs;
  }

  uploadNow(): void {
    this.delayedUpload.run();
  }

  /** Replaces the save on this device if the cloud save is newer. Returns whether the save was replaced. */
  async loadIfNewer(): Promise<boolean> {
    const text = await this.runRequest(() => quorinSdk.requestSaveData([StorageID.GameTag]));
    log.info('[requestSaveData]获取到远端数据Size:', text?.length ?? 0);
    const { instance: storage } = StorageManager;
    const localTimestamp = getSaveTimestamp(storage.getObject<JsonObject>(StorageID.UserData));
    const cloud = text ? parseCloudSave(text) : null;
    if (text && !cloud) await this.runRequest(() => this.copyDamagedSave(text));
    const cloudTimestamp = getSaveTimestamp(cloud?.record);
    this.newestSaveTimestamp = Math.max(localTimestamp, cloudTimestamp);
    // If the game is still visible on the device that the player has just left, its last upload follows a little later.
    if (this.lastReadTime === 0) Time.delay(UPLOAD_DELAY_SECONDS, () => this.checkIfOutdated());
    this.lastReadTime = Time.clientTimeMs;
    const previousEntries = this.cloudEntries ?? toEntries(storage.getAll());
    this.cloudEntries = toEntries(cloud?.entries ?? {});
    if (!cloud || (localTimestamp && localTimestamp >= cloudTimestamp)) return false;
    // Don't interrupt the game if the player has only looked at it on another device.
    if (this.vo.isGetData && isProgressUnchanged(previousEntries, this.cloudEntries)) return false;

    // The item bags and records in memory are outdated now, so they must not be saved.
    this.vo.isGetData = false;
    for (const [key, value] of Object.entries(cloud.entries))
      if (typeof value === 'string' && value && key !== StorageID.UserData) storage.setString(key, value);
    // If the battle has ended on the other device, the player must not continue it here and get the rewards again.
    const battleKey = getRecordKey(BACKPACK_BATTLE_RECORD_NAME);
    if (!cloud.entries[battleKey]) storage.remove(battleKey);
    storage.setObject(StorageID.UserData, { ...cloud.record, openId: this.vo.openId });
    return true;
  }

  clear(): void {
    quorinSdk.pushDataSave(StorageID.GameTag, '').catch(() => {});
  }

  /** Reads the cloud save again, because the player may have used another device. */
  private readAgain(): void {
    this.lastReadTime = 0;
    this.checkIfOutdated();
  }

  /** Asks the server whether the player has made progress on another device, and restarts the game in this case. */
  private checkIfOutdated(): void {
    if (!quorinSdk.isCloudSaveAvailable || !this.vo.isGetData || !this.isLocalSaveComplete) return;
    // A phone may still be offline when the player unlocks it. The upload repeats the request.
    this.restartIfOutdated().catch(() => this.scheduleUpload());
  }

  /** Restarts the game if the player has made progress on another device. Returns whether it restarts. */
  private async restartIfOutdated(): Promise<boolean> {
    // If this page has read the cloud save before, the progress is new, so the next start won't restart again.
    const canRepeat = !this.cloudEntries;
    const isOutdated = await this.loadIfNewer();
    if (isOutdated)
      StorageManager.instance.localSaveStorage.closeSaveAndRestartGame(this.vo.openId, canRepeat);
    return isOutdated;
  }

  /** Sends a request and returns its result. Throws an error if another player logs in during the request. */
  private async runRequest<T>(send: () => Promise<T>): Promise<T> {
    const { openId } = this.vo;
    const startTime = Time.clientTimeMs;
    const result = await send();
    if (this.vo.openId !== openId) throw new Error('Another player has logged in during the request');
    // The response is outdated if the player has used another device while the game was suspended.
    return Math.abs(Time.clientTimeMs - startTime) > MAX_REQUEST_MS ? this.runRequest(send) : result;
  }

  /** Copies a cloud save that can't be read to another key, because the next upload replaces it. */
  private async copyDamagedSave(text: string): Promise<void> {
    // The message doesn't include the text, because it contains the player's data.
    const error = new Error(`The cloud save can't be read: ${String(text).length} characters`);
    // Don't replace it on the player's first day on this device. Another device may still contain all the progress, but
    // would lose it when it loads the new cloud save.
    if (this.vo.isNewUser) throw error;
    log.error(error);
    const response = await quorinSdk.pushDataSave(DAMAGED_SAVE_KEY, text);
    if (response.code !== 0) throw response;
  }

  /** Whether this page has read the save on this device completely. Otherwise, the cloud save may contain more. */
  private get isLocalSaveComplete(): boolean {
    return StorageManager.instance.localSaveStorage.isLoadedForPlayer(this.vo.openId);
  }

  /** Whether this page knows the current cloud save, because the player has used this device ever since reading it. */
  private get isInSync(): boolean {
    const lastUseTime = Math.max(this.lastReadTime, this.lastTouchTime);
    return this.lastReadTime > 0 && Math.abs(Time.clientTimeMs - lastUseTime) < MAX_TOUCH_PAUSE_MS;
  }

  private async uploadSave(): Promise<void> {
    log.info('[pushAllDataSave][保存数据到远端]');
    const { vo } = this;
    if (!quorinSdk.isCloudSaveAvailable || !vo.isGetData) return;
    if (!this.isLocalSaveComplete) {
      this.delayedUpload.retryLater();
      return;
    }
    if (!this.isInSync && (await this.restartIfOutdated())) return;
    saveChangedBagsAndRecords();
    this.delayedUpload.cancel();
    const { instance: storage } = StorageManager;
    // Energy and daily offers change even if nobody plays. Uploading them would make this save newer than the progress
    // on another device that couldn't upload it yet.
    if (this.cloudEntries && isProgressUnchanged(this.cloudEntries, toEntries(storage.getAll()))) return;
    // The timestamp has to increase even if a clock was set back.
    this.newestSaveTimestamp = Math.max(Time.serverTimeMs, this.newestSaveTimestamp + 1);
    vo.userVo.saveDataTime = this.newestSaveTimestamp;
    vo.saveUserData();
    const values = storage.getAll();
    const response = await quorinSdk.pushDataSave(StorageID.GameTag, values);
    if (response.code !== 0) throw response;
    this.cloudEntries = toEntries(values);
  }
}

/**
 * Returns the entries that are compared to find progress. Changed settings aren't worth an upload. `progress.ts` doesn't
 * ignore them, because a second browser tab only saves them if they count as progress.
 */
const toEntries = (values: object): Entries =>
  new Map(Object.entries(values).filter(([key]) => key !== StorageID.Setting_Data));

/** Returns all entries and the parsed player record, or null if the player record can't be read. */
function parseCloudSave(text: string): { record: JsonObject; entries: JsonObject } | null {
  try {
    const entries = JSON.parse(text);
    const record = JSON.parse(entries[StorageID.UserData]);
    return isJsonObject(record) ? { record, entries } : null;
  } catch {
    return null;
  }
}
