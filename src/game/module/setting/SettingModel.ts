import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { takeFields } from '#game/vo/kinds';

/** A switch is never a number here, and a volume no flag. */
const hasSameType = (value: unknown, own: unknown): boolean => typeof value === typeof own;

/** What the player chose, kept on the device. */
export class SettingModel extends MVC.BaseModel {
  static readonly instance = new SettingModel();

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

  /** Takes over what is stored and makes it heard. What was switched off stays off by its volume. */
  initSetting(): void {
    const { toggle } = this;
    takeFields(toggle, Manager.storage.getObject(StorageID.Setting_Data), hasSameType);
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
}
