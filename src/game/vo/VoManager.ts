import { log, system } from '#engine';
import { StorageID } from '#game/manager/StorageID';
import { StorageManager } from '#game/manager/StorageManager';
import { FarDataSaveList } from '#game/sdk/QuorinSdk/config/SdkConfig';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GameUtil } from '#game/util/GameUtil';
import type { KnapsackVo } from './KnapsackVo';
import { PendingSave } from './PendingSave';
import { SwitchVo } from './SwitchVo';
import { UserVo } from './UserVo';

/** Holds everything that belongs to the player: the record, the switches, the main item bag. */
export class VoManager {
  private static _instance: VoManager | undefined;

  static get instance(): VoManager {
    VoManager._instance ??= new VoManager();
    return VoManager._instance;
  }

  /** True once the login has read the stored record: an unread one is never written over. */
  isGetData = false;
  /** Likewise once it has read the cloud save, or found none. */
  isCloudRead = false;
  designSize = GameUtil.getRealDesignSize();
  /** Who the player is at the back office; empty = no cloud save. */
  openId = '';
  readonly userVo = new UserVo();
  readonly switchVo = new SwitchVo();
  /** The main item bag; the login makes it. */
  knapsackVo!: KnapsackVo.Mgr;

  readonly cloudPush = new PendingSave(10, () => StorageManager.instance.pushAllDataSave());
  private lastId = 1;

  get isNewUser(): boolean {
    return this.userVo.isNewUser;
  }

  set isNewUser(value: boolean) {
    this.userVo.isNewUser = value;
  }

  updateSwitchVo(data: unknown): void {
    this.switchVo.updateSwitchVo(data);
  }

  getNewId(): number {
    return ++this.lastId;
  }

  saveUserData(): void {
    if (!this.isGetData) return;
    try {
      this.updateLocalUserData();
    } catch (error) {
      log.error('The player record could not be stored', error);
    }
  }

  /** Every save of a bag or a record asks for one push to the cloud, after the last of them. */
  pushRemoteDataSave(seconds = 10): void {
    if (FarDataSaveList.includes(quorinSdk.platformId)) this.cloudPush.schedule(seconds);
  }

  updateLocalUserData(text?: string): void {
    StorageManager.instance.setString(StorageID.UserData, text || this.userVo.serializeAll());
  }
}

// A turned phone and a dragged window take another shape.
system.on('resize', () => {
  VoManager.instance.designSize = GameUtil.getRealDesignSize();
});
