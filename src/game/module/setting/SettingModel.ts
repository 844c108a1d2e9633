import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { copyValidFields } from '#game/vo/fields';

/** Whether a stored value has the same type as the default value. Corrupt values are ignored this way. */
const hasSameType = (value: unknown, own: unknown): boolean => typeof value === typeof own;

/** The player's settings, which are saved on the device. */
export class SettingModel extends MVC.BaseModel {
  static readonly instance = new SettingModel();

  readonly toggle = {
    music: true,
    audio: true,
    /** Whether the device vibrates. */
    shake: true,
    friend: true,
    /** Whether the game saves power. */
    power: false,
    /** Whether voices are played. */
    dub: true,
    /** Whether damage numbers and speech bubbles are displayed. */
    hurtTips: true,
    /** Music volume, from 0 to 1. */
    musicValue: 1,
    /** Sound effect volume, from 0 to 1. */
    audioValue: 1,
  };

  /** Loads and applies the saved settings. If the music or the effects were switched off, sets their volume to 0. */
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
