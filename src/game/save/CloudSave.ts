import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { type Fields, isFields } from '#game/vo/fields';
import type { VoManager } from '#game/vo/VoManager';
import { DelayedSave, saveChanges } from './DelayedSave';

const getStamp = (record?: Fields | null): number => Number(record?.saveDataTime) || 0;

/**
 * The copy of the player's save on the backend server. At the login, the newer copy wins, which the time stamps in the
 * player records decide. From then on, the cloud follows the device.
 */
export class CloudSave {
  /**
   * The newest time stamp of both copies. Undefined until the cloud save has been read, which nothing may overwrite.
   */
  private stamp: number | undefined;
  private readonly delayedPush = new DelayedSave(10, () => this.push());

  constructor(private readonly vo: VoManager) {}

  schedulePush(seconds?: number): void {
    if (!quorinSdk.hasCloudSave) return;
    // The first push finds out whether the cloud save is newer, so further changes must not delay it.
    if (this.stamp === undefined) this.delayedPush.scheduleOnce();
    else this.delayedPush.schedule(seconds);
  }

  pushNow(): void {
    this.delayedPush.run();
  }

  /** Replaces the save on this device if the cloud save is newer. Returns whether it was. */
  async pull(): Promise<boolean> {
    const { openId } = this.vo;
    const text = await quorinSdk.requestSaveData([StorageID.GameTag]);
    if (this.vo.openId !== openId) throw new Error('Another player has logged in during the request');
    log.info('[requestSaveData]获取到远端数据Size:', text?.length ?? 0);
    const { instance: storage } = StorageManager;
    const localStamp = getStamp(storage.getObject<Fields>(StorageID.UserData));
    const cloud = text ? parseCloudSave(text) : null;
    const cloudStamp = getStamp(cloud?.record);
    this.stamp = Math.max(localStamp, cloudStamp);
    if (!cloud || (localStamp && localStamp >= cloudStamp)) return false;

    // Bags and records in memory are outdated now, so they must not be saved.
    this.vo.isGetData = false;
    for (const [key, value] of Object.entries(cloud.entries))
      if (typeof value === 'string' && value) storage.setString(key, value);
    storage.setObject(StorageID.UserData, { ...cloud.record, openId });
    return true;
  }

  clear(): void {
    quorinSdk.pushDataSave(StorageID.GameTag, '').catch(() => {});
  }

  private async push(): Promise<void> {
    log.info('[pushAllDataSave][保存数据到远端]');
    const { vo } = this;
    if (!quorinSdk.hasCloudSave || !vo.isGetData) return;
    // While some of the save can't be read, the cloud may have more than this page.
    if (!StorageManager.instance.localSave.isOpenFor(vo.openId)) {
      this.delayedPush.retryLater();
      return;
    }
    if (this.stamp === undefined && (await this.pull())) {
      // The login couldn't read the cloud save, so the game has started with older data.
      vo.restart();
      return;
    }
    saveChanges();
    this.delayedPush.cancel();
    // The stamp has to increase even if a clock was set back.
    this.stamp = Math.max(Time.serverTimeMs, this.stamp! + 1);
    vo.userVo.saveDataTime = this.stamp;
    vo.saveUserData();
    const answer = await quorinSdk.pushDataSave(StorageID.GameTag, StorageManager.instance.getAll());
    if (answer.code !== 0) this.delayedPush.retryLater();
  }
}

/** Returns the player record and all other entries. Throws an error if there is no readable record. */
function parseCloudSave(text: string): { record: Fields; entries: Fields } {
  try {
    const { [StorageID.UserData]: recordText, ...entries } = JSON.parse(text);
    const record = JSON.parse(recordText);
    if (isFields(record)) return { record, entries };
  } catch {}
  // The text isn't part of the message, because it contains the player's data.
  throw new Error(`The cloud save can't be read: ${String(text).length} characters`);
}
