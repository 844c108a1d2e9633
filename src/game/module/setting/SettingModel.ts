import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { copyValidFields } from '#game/vo/fields';

/** Rejects stored values of another type, such as a number for a switch. */
const hasSameType = (value: unknown, own: unknown): boolean => typeof value === typeof own;

/** The player's settings, which are saved on the device. */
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
    /** Volumes from 0 to 1. */
    musicValue: 1,
    audioValue: 1,
  };

  /** Loads and applies the saved settings. What was switched off stays silent, because its volume is set to 0. */
  initSetting(): void {
    const { toggle } = this;
    copyValidFields(toggle, Manager.storage.getObject(StorageID.Setting_Data), hasSameType);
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
