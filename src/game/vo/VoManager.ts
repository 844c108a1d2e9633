import { system } from '#engine';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { CloudSave } from '#game/save/CloudSave';
import { Autosave, saveChanges } from '#game/save/PendingSave';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GameUtil } from '#game/util/GameUtil';
import type { KnapsackVo } from './KnapsackVo';
import { watch } from './record/watch';
import { SwitchVo } from './SwitchVo';
import { UserVo } from './UserVo';

/** Holds everything that belongs to the player: the record, the switches, the main item bag. */
export class VoManager {
  private static _instance: VoManager | undefined;

  static get instance(): VoManager {
    VoManager._instance ??= new VoManager();
    return VoManager._instance;
  }

  /** True once the login has read the stored record. Before that, and after a wipe, nothing is saved. */
  isGetData = false;
  designSize = GameUtil.getRealDesignSize();
  /** Stores itself soon after each change. */
  readonly userVo = watch(new UserVo(), () => this.autosave.soon());
  readonly switchVo = new SwitchVo();
  /** The main item bag; the login makes it. */
  knapsackVo!: KnapsackVo.Mgr;

  readonly cloudSave = new CloudSave(this);
  /** Some hosts stop the game for a moment to store a thing. */
  private readonly autosave = new Autosave(3, () => {
    if (this.isGetData) this.updateLocalUserData();
  });
  private lastId = 1;
  private _openId = '';

  /** Who the player is at the back office; empty = no cloud save. */
  get openId(): string {
    return this._openId;
  }

  set openId(id: string) {
    this._openId = id;
    if (this.isGetData) this.meetPlayer();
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
    return ++this.lastId;
  }

  saveUserData(): void {
    this.autosave.now();
  }

  /** Every save of a bag or a record asks for one push to the cloud, after the last of them. */
  pushRemoteDataSave(seconds = 10): void {
    this.cloudSave.schedulePush(seconds);
  }

  updateLocalUserData(text?: string): void {
    StorageManager.instance.setString(StorageID.UserData, text || this.userVo.serializeAll());
  }

  /** Saves a bag or a record: on the device now, in the cloud soon. */
  savePart(key: string, text: string): void {
    if (!this.isGetData) return;
    StorageManager.instance.setString(key, text);
    this.pushRemoteDataSave();
  }

  /** The host may name the player only while the game runs. If somebody else's game is open, it restarts with his own. */
  meetPlayer(): void {
    // Without a name, whoever played last goes on.
    if (!this.openId) return;
    if (quorinSdk.hasCloudSave && !StorageManager.instance.localSave.identify(this.openId)) this.restart();
    else this.userVo.openId = this.openId;
  }

  /** Restarts the game from what the player has by now. */
  restart(): void {
    saveChanges();
    this.isGetData = false;
    StorageManager.instance.localSave.restart(this.openId);
  }
}

// A turned phone and a dragged window take another shape.
system.on('resize', () => {
  VoManager.instance.designSize = GameUtil.getRealDesignSize();
});
