import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { isJsonObject, type JsonObject } from '#game/vo/fields';
import type { VoManager } from '#game/vo/VoManager';
import { DelayedSave, saveChangedBagsAndRecords } from './DelayedSave';

const getSaveTimestamp = (record?: JsonObject | null): number => Number(record?.saveDataTime) || 0;

/**
 * The copy of the player's save on the backend server. The login compares the timestamps in the player records on the
 * device and in the cloud, and uses the newer save. From then on, changes on the device are uploaded to the cloud.
 */
export class CloudSave {
  /**
   * The timestamp of the save on the device or of the cloud save, whichever is newer. Undefined until the cloud save
   * has been read. Nothing is uploaded before that.
   */
  private newestSaveTimestamp: number | undefined;
  private readonly delayedUpload = new DelayedSave(10, () => this.uploadSave());

  constructor(private readonly vo: VoManager) {}

  scheduleUpload(seconds?: number): void {
    if (!quorinSdk.isCloudSaveAvailable) return;
    // The first upload also checks whether the cloud save is newer, so further changes must not delay it.
    if (this.newestSaveTimestamp === undefined) this.delayedUpload.scheduleIfNeeded();
    else this.delayedUpload.schedule(seconds);
  }

  uploadNow(): void {
    this.delayedUpload.run();
  }

  /** Replaces the save on this device if the cloud save is newer. Returns whether the save was replaced. */
  async loadIfNewer(): Promise<boolean> {
    const { openId } = this.vo;
    const text = await quorinSdk.requestSaveData([StorageID.GameTag]);
    if (this.vo.openId !== openId) throw new Error('Another player has logged in during the request');
    log.info('[requestSaveData]获取到远端数据Size:', text?.length ?? 0);
    const { instance: storage } = StorageManager;
    const localTimestamp = getSaveTimestamp(storage.getObject<JsonObject>(StorageID.UserData));
    const cloud = text ? parseCloudSave(text) : null;
    const cloudTimestamp = getSaveTimestamp(cloud?.record);
    this.newestSaveTimestamp = Math.max(localTimestamp, cloudTimestamp);
    if (!cloud || (localTimestamp && localTimestamp >= cloudTimestamp)) return false;

    // The item bags and records in memory are outdated now, so they must not be saved.
    this.vo.isGetData = false;
    for (const [key, value] of Object.entries(cloud.entries))
      if (typeof value === 'string' && value) storage.setString(key, value);
    storage.setObject(StorageID.UserData, { ...cloud.record, openId });
    return true;
  }

  clear(): void {
    quorinSdk.pushDataSave(StorageID.GameTag, '').catch(() => {});
  }

  private async uploadSave(): Promise<void> {
    log.info('[pushAllDataSave][保存数据到远端]');
    const { vo } = this;
    if (!quorinSdk.isCloudSaveAvailable || !vo.isGetData) return;
    // Don't upload a save that this page hasn't read completely, because the cloud save may contain more.
    if (!StorageManager.instance.localSaveStorage.isLoadedForPlayer(vo.openId)) {
      this.delayedUpload.retryLater();
      return;
    }
    if (this.newestSaveTimestamp === undefined && (await this.loadIfNewer())) {
      // The login couldn't read the cloud save, so the game has started with older data.
      vo.saveAndRestart();
      return;
    }
    saveChangedBagsAndRecords();
    this.delayedUpload.cancel();
    // The timestamp has to increase even if a clock was set back.
    this.newestSaveTimestamp = Math.max(Time.serverTimeMs, this.newestSaveTimestamp! + 1);
    vo.userVo.saveDataTime = this.newestSaveTimestamp;
    vo.saveUserData();
    const response = await quorinSdk.pushDataSave(StorageID.GameTag, StorageManager.instance.getAll());
    if (response.code !== 0) this.delayedUpload.retryLater();
  }
}

/** Returns the player record and all other entries. Throws an error if the player record can't be read. */
function parseCloudSave(text: string): { record: JsonObject; entries: JsonObject } {
  try {
    const { [StorageID.UserData]: recordText, ...entries } = JSON.parse(text);
    const record = JSON.parse(recordText);
    if (isJsonObject(record)) return { record, entries };
  } catch {}
  // The message doesn't include the text, because it contains the player's data.
  throw new Error(`The cloud save can't be read: ${String(text).length} characters`);
}
