/*
 * Turns settings events into changes of the shared settings model. Most handlers write the new
 * value into `toggle`, pass it to the audio manager where needed, and then save the whole object.
 * The model also sends events itself: after the login, `initSetting` loads the stored values and,
 * if music is on, sends `Setting_ValueMusic`, which comes back to `setMusicVolume` here. Other
 * events only open views, and two calls let other code read the music and vibration switches.
 */
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { SettingModel } from './SettingModel';

/** Applies and saves changes to the settings, and opens the views that belong to them. */
export class SettingController extends MVC.MController<SettingModel> {
  constructor() {
    super();
    this.setup(SettingModel.instance);
    Manager.setting = this.mode;
    // Must come after `setup`, because the login listener is registered with `this.mode`.
    this.changeListener(true);
  }

  override get classname(): string {
    return 'SettingController';
  }

  override changeListener(on: boolean): void {
    // The target is the model, not the controller, because `initSetting` reads `this.toggle`.
    Notifier.changeListener(on, ListenID.Login_Finish, this.mode.initSetting, this.mode);
    Notifier.changeListener(on, ListenID.Setting_EnableMusic, this.setMusicEnabled, this);
    Notifier.changeListener(on, ListenID.Setting_EnableAudio, this.setSoundEffectsEnabled, this);
    Notifier.changeListener(on, ListenID.Setting_ValueMusic, this.setMusicVolume, this);
    Notifier.changeListener(on, ListenID.Setting_ValueAudio, this.setSoundEffectsVolume, this);
    Notifier.changeListener(on, ListenID.Setting_EnableShake, this.setVibrationEnabled, this);
    Notifier.changeListener(on, ListenID.Setting_OpenView, this.openSettingsView, this);
    Notifier.changeListener(on, ListenID.Activity_OpenExchangeCode, this.openGiftCodeView, this);
    Notifier.changeListener(on, ListenID.Activity_OpenRecommendCode, this.openReferralCodeView, this);
    Notifier.changeCall(on, CallID.Setting_IsEnableMusic, this.isMusicEnabled, this);
    Notifier.changeCall(on, CallID.Setting_IsEnableShake, this.isVibrationEnabled, this);
  }

  private isMusicEnabled(): boolean {
    return this.mode.toggle.music;
  }

  private isVibrationEnabled(): boolean {
    return this.mode.toggle.shake;
  }

  private setMusicEnabled(on: boolean): void {
    this.mode.toggle.music = on;
    Manager.audio.setMusicEnable(on);
    this.mode.save();
  }

  private setSoundEffectsEnabled(on: boolean): void {
    this.mode.toggle.audio = on;
    Manager.audio.setEnableAudio(on);
    this.mode.save();
  }

  /** Sets the music volume. If it isn't 0, also switches the music on. */
  private setMusicVolume(volume: number): void {
    const { toggle } = this.mode;
    toggle.musicValue = volume;
    // A volume of 0 leaves the switch as it was: with music on, dragging to 0 stores `musicValue`
    // 0 but `music` stays true.
    toggle.music ||= volume > 0;
    Manager.audio.setMusicVolume(volume);
    this.mode.save();
  }

  private setSoundEffectsVolume(volume: number): void {
    const { toggle } = this.mode;
    toggle.audioValue = volume;
    // With effects off, a volume of 0.4 gives `false || true`, so they are switched on.
    toggle.audio ||= volume > 0;
    this.mode.save();
  }

  private setVibrationEnabled(on: boolean): void {
    this.mode.toggle.shake = on;
    this.mode.save();
  }

  private openSettingsView(): void {
    UIManager.Open('ui/setting/SettingView');
  }

  /**
   * The settings view sends false for `isLive` from the lobby.
   */
  private openGiftCodeView(isLive?: boolean): void {
    UIManager.Open('ui/setting/ExchangeCodeView', MVC.openArgs().setParam({ isLive }));
  }

  private openReferralCodeView(): void {
    UIManager.Open('ui/setting/RecommendCodeView');
  }
}
