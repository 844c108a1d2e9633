import { system } from '#engine';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { CloudSave } from '#game/save/CloudSave';
import { Autosave, saveChangedBagsAndRecords } from '#game/save/DelayedSave';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GameUtil } from '#game/util/GameUtil';
import type { KnapsackVo } from './KnapsackVo';
import { createWatchedProxy } from './record/watch';
import { SwitchVo } from './SwitchVo';
import { UserVo } from './UserVo';

/** Holds the player record, the remote switches and the main item bag. */
export class VoManager {
  private static _instance: VoManager | undefined;

  static get instance(): VoManager {
    VoManager._instance ??= new VoManager();
    return VoManager._instance;
  }

  designSize = GameUtil.getRealDesignSize();
  /** The player record. It is saved within a few seconds after each change. */
  readonly userVo = createWatchedProxy(new UserVo(), () => this.autosave.scheduleIfNeeded());
  readonly switchVo = new SwitchVo();
  /** The main item bag, which the login creates. */
  knapsackVo!: KnapsackVo.Mgr;

  readonly cloudSave = new CloudSave(this);
  /**
   * Saves the player record after a change. The delay is long, because some platforms freeze the game briefly while
   * they write to storage.
   */
  private readonly autosave = new Autosave(3, () => {
    if (this.isGetData) this.updateLocalUserData();
  });
  private isSavingAllowed = false;
  private lastCreatedId = 1;
  private _openId = '';

  /**
   * Whether bags and records may be saved. This is true after the login has read the player record, until the game
   * restarts or the player's progress is deleted.
   */
  get isGetData(): boolean {
    return this.isSavingAllowed && !StorageManager.instance.localSaveStorage.isClosed;
  }

  set isGetData(value: boolean) {
    this.isSavingAllowed = value;
  }

  /** The player's id on the backend server. If it is empty, there is no cloud save. */
  get openId(): string {
    return this._openId;
  }

  set openId(id: string) {
    this._openId = id;
    if (this.isGetData) this.assignSaveToPlayer();
  }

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
    return ++this.lastCreatedId;
  }

  saveUserData(): void {
    this.autosave.run();
  }

  /** Uploads the cloud save after a delay. Each call restarts the delay. */
  pushRemoteDataSave(seconds = 10): void {
    this.cloudSave.scheduleUpload(seconds);
  }

  updateLocalUserData(text?: string): void {
    StorageManager.instance.setString(StorageID.UserData, text || this.userVo.serializeAll());
  }

  /** Saves a bag or a record on this device, and schedules an upload to the cloud. */
  saveEntry(key: string, text: string): void {
    if (!this.isGetData) return;
    StorageManager.instance.setString(key, text);
    this.pushRemoteDataSave();
  }

  /**
   * Called when the platform has identified the player, which may happen while the game is running. If the open save
   * belongs to another player, the game restarts with the right save.
   */
  assignSaveToPlayer(): void {
    if (!this.openId) return;
    const { localSaveStorage } = StorageManager.instance;
    if (quorinSdk.isCloudSaveAvailable && !localSaveStorage.assignToPlayer(this.openId)) {
      saveChangedBagsAndRecords();
      localSaveStorage.closeSaveAndRestartGame(this.openId);
      return;
    }
    this.userVo.openId = this.openId;
    // Upload what the player has earned before the platform has identified them.
    this.pushRemoteDataSave();
  }
}

system.on('hide', () => VoManager.instance.cloudSave.onHide());
system.on('show', () => VoManager.instance.cloudSave.onShow());
system.on('touch', () => VoManager.instance.cloudSave.onTouch());
system.on('resize', () => {
  VoManager.instance.designSize = GameUtil.getRealDesignSize();
});
