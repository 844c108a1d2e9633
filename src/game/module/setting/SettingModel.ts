import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/manager/StorageID';

/** What the player chose, kept on the device. */
export class SettingModel extends MVC.BaseModel {
  private static _instance: SettingModel | undefined;

  readonly toggle = {
    music: true,
    audio: true,
    /** Vibration. */
    shake: true,
    friend: true,
    /** Power saving. */
    power: false,
    /** Voices. */
    dub: true,
    /** Damage numbers and speech bubbles. */
    hurtTips: true,
    /** 0 to 1. */
    musicValue: 1,
    audioValue: 1,
  };

  static get instance(): SettingModel {
    SettingModel._instance ??= new SettingModel();
    return SettingModel._instance;
  }

  /** Takes over what is stored and makes it heard. What was switched off stays off by its volume. */
  initSetting(): void {
    this.read(Manager.storage.getObject(StorageID.Setting_Data));
    const { toggle } = this;
    if (!toggle.audio) {
      toggle.audioValue = 0;
      Manager.audio.setEnableAudio(true);
    }
    if (toggle.music) {
      Notifier.send(ListenID.Setting_ValueMusic, toggle.musicValue);
    } else {
      toggle.musicValue = 0;
      Manager.audio.setMusicEnable(true, 1);
      Manager.audio.setMusicVolume(0);
    }
  }

  save(): void {
    Manager.storage.setObject(StorageID.Setting_Data, this.toggle);
  }

  /** A stored field of another kind than ours is left out. */
  private read(stored: unknown): void {
    if (!stored || typeof stored !== 'object') return;
    const known = this.toggle as Record<string, unknown>;
    for (const [name, value] of Object.entries(stored))
      if (typeof value === typeof known[name]) known[name] = value;
  }
}
