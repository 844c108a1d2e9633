import { guard, system } from '#engine';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { GameUtil } from '#game/util/GameUtil';
import { CloudSave } from './CloudSave';
import type { KnapsackVo } from './KnapsackVo';
import { PendingSave } from './PendingSave';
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

  /** True once the login has read the stored record: an unread one is never written over. */
  isGetData = false;
  designSize = GameUtil.getRealDesignSize();
  /** Stores itself soon after each change. */
  readonly userVo = watch(new UserVo(), () => this.pendingSave.soon());
  readonly switchVo = new SwitchVo();
  /** The main item bag; the login makes it. */
  knapsackVo!: KnapsackVo.Mgr;

  readonly cloudSave = new CloudSave(this);
  /** Some hosts stop the game for a moment to store a thing. */
  private readonly pendingSave = new PendingSave(3, () => this.updateLocalUserData());
  private lastId = 1;
  private _openId = '';

  /** Who the player is at the back office; empty = no cloud save. */
  get openId(): string {
    return this._openId;
  }

  set openId(id: string) {
    this._openId = id;
    // What fails now is done before the next push.
    if (this.isGetData) guard('The device could not tell whose game is open', () => this.cloudSave.meet(id));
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
    this.pendingSave.now();
  }

  /** Every save of a bag or a record asks for one push to the cloud, after the last of them. */
  pushRemoteDataSave(seconds = 10): void {
    this.cloudSave.schedulePush(seconds);
  }

  updateLocalUserData(text?: string): void {
    StorageManager.instance.setString(StorageID.UserData, text || this.userVo.serializeAll());
  }
}

// A turned phone and a dragged window take another shape.
system.on('resize', () => {
  VoManager.instance.designSize = GameUtil.getRealDesignSize();
});
