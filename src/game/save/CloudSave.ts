import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { type Fields, isFields } from '#game/vo/kinds';
import type { VoManager } from '#game/vo/VoManager';
import { PendingSave, saveChanges } from './PendingSave';

const stampOf = (record?: Fields | null): number => Number(record?.saveDataTime) || 0;

/**
 * The copy of the player's game at the back office. At the login the later copy wins, by the time stamp in its player record;
 * from then on the cloud follows the device.
 */
export class CloudSave {
  /** The latest time stamp of both copies. Unknown until the cloud was read: nothing there is overwritten unseen. */
  private stamp: number | undefined;
  /** Ten seconds after the last of many changes. */
  private readonly pendingPush = new PendingSave(10, () => this.push());

  constructor(private readonly vo: VoManager) {}

  schedulePush(seconds?: number): void {
    if (!quorinSdk.hasCloudSave) return;
    // The first push finds out whether the cloud has the later copy. New changes must not put that off again and again.
    if (this.stamp === undefined) this.pendingPush.soon();
    else this.pendingPush.schedule(seconds);
  }

  pushNow(): void {
    this.pendingPush.now();
  }

  /** Replaces the device's copy if the cloud has the later one. True if it has. */
  async pull(): Promise<boolean> {
    const { openId } = this.vo;
    const text = await quorinSdk.requestSaveData([StorageID.GameTag]);
    if (this.vo.openId !== openId) throw new Error('Another player came while his save was asked for');
    log.info('[requestSaveData]获取到远端数据Size:', text?.length ?? 0);
    const { instance: storage } = StorageManager;
    const own = storage.getObject<Fields>(StorageID.UserData);
    const saved = (text ?? '') === '' ? null : parse(text);
    this.stamp = Math.max(stampOf(own), stampOf(saved?.record));
    if (!saved || (stampOf(own) && stampOf(own) >= stampOf(saved.record))) return false;

    // No save of a bag or a record may overwrite it.
    this.vo.isGetData = false;
    for (const [key, value] of Object.entries(saved.entries))
      if (typeof value === 'string' && value) storage.setString(key, value);
    storage.setObject(StorageID.UserData, { ...saved.record, openId });
    return true;
  }

  clear(): void {
    quorinSdk.pushDataSave(StorageID.GameTag, '').catch(() => {});
  }

  private async push(): Promise<void> {
    log.info('[pushAllDataSave][保存数据到远端]');
    const { vo } = this;
    if (!quorinSdk.hasCloudSave || !vo.isGetData) return;
    // As long as the device can't be read, the cloud may have more than this page: the push is tried again later.
    if (!StorageManager.instance.localSave.isOpenFor(vo.openId)) return Promise.reject();
    if (this.stamp === undefined && (await this.pull())) {
      // The login could not reach the cloud, so the player has begun with less than he has.
      vo.restart();
      return;
    }
    saveChanges();
    this.pendingPush.cancel();
    // It must rise even if a clock was set back.
    this.stamp = Math.max(Time.serverTimeMs, this.stamp! + 1);
    vo.userVo.saveDataTime = this.stamp;
    vo.saveUserData();
    const answer = await quorinSdk.pushDataSave(StorageID.GameTag, StorageManager.instance.getAll());
    if (answer.code !== 0) throw answer;
  }
}

/** The player record and all other entries. Anything without a record is no cloud save. */
function parse(text: unknown): { record: Fields; entries: Fields } {
  try {
    const { [StorageID.UserData]: recordText, ...entries } = JSON.parse(text as string);
    const record = JSON.parse(recordText);
    if (isFields(record)) return { record, entries };
  } catch {}
  // The text itself would tell the console everything about the player.
  throw new Error(`The cloud save can't be read: ${String(text).length} characters`);
}
