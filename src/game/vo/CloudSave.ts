import { log, storage } from '#engine';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { makeWayFor, openAccount, ownerFor, rememberPlayer } from './accounts';
import { type Fields, isFields } from './kinds';
import { PendingSave, writeRecords } from './PendingSave';
import type { VoManager } from './VoManager';
import { beginAnew, isWritingPage } from './writingPage';

const stampOf = (record?: Fields | null): number => Number(record?.saveDataTime) || 0;

const storedRecord = (): Fields | null => StorageManager.instance.getObject<Fields>(StorageID.UserData);

/**
 * The back office's copy of everything that is stored. At login the later copy wins, by the time stamp of its player
 * record; from then on the cloud follows the device.
 */
export class CloudSave {
  /** What is stored there is never written over unseen. */
  private isRead = false;
  /** Whose place on the device is open, as far as it could tell: another one's game must not meet his cloud save. */
  private placed = '';
  /** The latest stamp of either copy. */
  private stamp = 0;
  /** Ten seconds after the last of many saves. */
  readonly pendingPush = new PendingSave(10, () => this.push());

  constructor(private readonly vo: VoManager) {}

  schedulePush(seconds?: number): void {
    if (!quorinSdk.hasCloudSave) return;
    // Who may have begun with less than he has must not play on like that for as long as he earns something.
    if (this.isRead) this.pendingPush.schedule(seconds);
    else this.pendingPush.soon();
  }

  /** The host names the player, perhaps while he plays already. Whoever else has played until now keeps what he has. */
  meet(player: string): void {
    // Who can't be asked for is still the one who played last.
    if (!player) return;
    const { userVo } = this.vo;
    if (quorinSdk.hasCloudSave && player !== this.placed) {
      this.placed = '';
      // The device may have had no room for a name yet.
      const isTaken = !storage.owner && userVo.openId && userVo.openId !== player;
      if (isTaken || ownerFor(player) !== storage.owner) {
        writeRecords();
        StorageManager.instance.storeLate();
        makeWayFor(player);
        this.beginAnew();
        return;
      }
      rememberPlayer(player);
      this.placed = player;
    }
    userVo.openId = player;
  }

  /** True when the cloud had the later copy, which now stands on the device. */
  async read(): Promise<boolean> {
    const { openId } = this.vo;
    const { hasCloudSave } = quorinSdk;
    if (!this.vo.isGetData) this.placed = await openAccount(hasCloudSave ? openId : '');
    if (!hasCloudSave) return false;
    const text = await quorinSdk.requestSaveData([StorageID.GameTag]);
    const isRead = await StorageManager.instance.readAhead(StorageID.UserData);
    if (this.vo.openId !== openId) throw new Error('Another player came while his save was asked for');
    // It may be the later copy.
    if (!isRead || this.placed !== openId)
      throw new Error(`Nothing is taken from the cloud: "${StorageID.UserData}" could not be read`);
    const own = storedRecord();
    log.info('[requestSaveData]获取到远端数据Size:', text?.length ?? 0);
    const saved = (text ?? '') === '' ? null : parse(text);
    this.isRead = true;
    this.stamp = Math.max(stampOf(own), stampOf(saved?.record));
    const isLater = !!saved && (!stampOf(own) || stampOf(saved.record) > stampOf(own));
    if (isLater) this.takeOver(saved.values, saved.record, stampOf(own));
    return isLater;
  }

  async push(): Promise<void> {
    log.info('[pushAllDataSave][保存数据到远端]');
    const { vo } = this;
    if (this.placed !== vo.openId) this.meet(vo.openId);
    if (!quorinSdk.hasCloudSave || !isWritingPage()) return;
    if (!this.isRead && (await this.read())) {
      // The login couldn't ask, and the player began with less than he has.
      this.beginAnew();
      return;
    }
    // Never back, whatever the clocks say.
    this.stamp = Math.max(Time.serverTimeMs, this.stamp + 1);
    // While the device can't store everything, its copy stays the older one.
    if (StorageManager.instance.isWhole) vo.userVo.saveDataTime = this.stamp;
    vo.saveUserData();
    const values = StorageManager.instance.getAll();
    values[StorageID.UserData] = vo.userVo.serializeAll(this.stamp);
    const answer = await quorinSdk.pushDataSave(StorageID.GameTag, values);
    if (answer.code !== 0) throw answer;
  }

  /** The device holds everything again. Until its record says so, the cloud's copy counts as the later one. */
  catchUp(): void {
    const { vo } = this;
    if (!vo.isGetData) return;
    vo.userVo.saveDataTime = Math.max(vo.userVo.saveDataTime, this.stamp);
    vo.saveUserData();
    vo.pushRemoteDataSave();
  }

  clear(): void {
    quorinSdk.pushDataSave(StorageID.GameTag, '').catch(() => {});
  }

  /** What is stored by now belongs to the next start. */
  private beginAnew(): void {
    this.vo.isGetData = false;
    beginAnew(this.vo.openId);
  }

  /** Puts the cloud's texts in the place of the device's. */
  private takeOver(values: Fields, record: Fields, ownStamp: number): void {
    const { instance } = StorageManager;
    // No save of this page may come after it.
    this.vo.isGetData = false;
    for (const [key, value] of Object.entries(values))
      if (typeof value === 'string' && value && key !== StorageID.UserData) instance.setString(key, value);
    // The record goes last, and with its old stamp when there was no room: then the next login takes all again.
    const saveDataTime = instance.isWhole ? record.saveDataTime : ownStamp;
    instance.setObject(StorageID.UserData, { ...record, openId: this.vo.openId, saveDataTime });
  }
}

/** The stored values and the player record among them; anything else is no cloud save. */
function parse(text: unknown): { values: Fields; record: Fields } {
  try {
    const values = JSON.parse(text as string);
    const record = JSON.parse(values[StorageID.UserData]);
    if (isFields(values) && isFields(record)) return { values, record };
  } catch {}
  // The text itself would tell the console everything about the player.
  throw new Error(`The cloud save can't be read: ${String(text).length} characters`);
}
