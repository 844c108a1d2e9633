import { component, field, Label, Node, Slider, Toggle } from '#engine';
import { GAME_MODES } from '#game/config/modes';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { InventoryFlag } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { leaveFight } from './leaveFight';
import { SettingModel } from './SettingModel';
import { settingsButtonActions } from './settingsButtonActions';

const { NONE, CATGAME, BACKPACKHERO, CHAINS } = Game.Mode;

/** The settings view. During a fight, it also has a button to leave the fight. */
@component('SettingView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.uiqueue(MVC.eUIQueue.Panel)
@MVC.transition(EaseScaleTransition)
export class SettingView extends Pop {
  @field(Slider) music!: Slider;
  @field(Slider) effects!: Slider;
  @field(Toggle) shake!: Toggle;
  /** Button that leaves the fight. In the lobby, it opens the view for gift codes instead. */
  @field(Node) btnhome!: Node;
  @field(Node) Replay!: Node;
  /** Price of a replay. */
  @field(Label) cost!: Label;
  @field(Node) IOSRecoveryBuy!: Node;

  override setInfo(): void {
    const { toggle } = SettingModel.instance;
    this.music.progress = toggle.musicValue;
    this.effects.progress = toggle.audioValue;
    this.shake.isChecked = toggle.shake;
    this.updateFightButtons();
    this.IOSRecoveryBuy.setActive(
      quorinSdk.isIOS && !Manager.vo.knapsackVo.has(InventoryFlag.PurchasesRestored),
    );
    if (Manager.guide?.isinitGuide) this.setMenuHidden(true);
  }

  override changeListener(on: boolean): void {
    // On a slow network, a fight may begin while the settings of the lobby are open.
    Notifier.changeListener(on, ListenID.Game_Load, this.updateFightButtons, this);
    this.music.node.changeListener(on, 'slide', this.onMusicVolumeChanged, this);
    this.effects.node
      .changeListener(on, 'slide', this.onSoundEffectsVolumeChanged, this)
      .changeListener(on, 'touchend', this.playSampleSound, this)
      .changeListener(on, 'touchcancel', this.playSampleSound, this);
    if (!on) Notifier.removeListener(ListenID.Fight_GuideChange, this.showMenuAgain, this);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Called when the player switches the vibration on or off. */
  onShake({ isChecked }: Toggle): void {
    Notifier.send(ListenID.Setting_EnableShake, isChecked);
    quorinSdk.vibrate();
  }

  /** Click handler for the button that leaves the fight or opens the gift codes. */
  onClickHome(): void {
    const mode = Game.getCutMode();
    this.close();
    if (mode === NONE) Notifier.send(ListenID.Activity_OpenExchangeCode, false);
    else if (mode === CATGAME) Notifier.send(ListenID.Fight_Win);
    else if (mode === BACKPACKHERO) confirmLeavingFight();
    else leaveFight();
  }

  /** Click handler for the replay button. */
  onClickReplay(): void {
    const replay = (): void => {
      Notifier.send(ListenID.Game_Replay);
      this.close();
    };
    if (Game.mgr?.isReplayFromMiniGameMenu) replay();
    else Game.payEnergyAndStart(replay);
  }

  /** Click handler for the button that restores earlier purchases. */
  onClickRestore(): void {
    Notifier.send(ListenID.Shop_RecoveryBuy);
    this.close();
  }

  override onBtn(_event: unknown, name: string): void {
    settingsButtonActions[name]?.();
  }

  private updateFightButtons(): void {
    const mode = Game.getCutMode();
    this.btnhome.setActive(mode === NONE || !!GAME_MODES[mode]?.canLeaveFight);
    this.btnhome.getComByChild(Label)!.string = mode === NONE ? '兑换码' : '退出';
    this.Replay.setActive(mode === CHAINS);
    const isFree = Game.mgr?.isReplayFromMiniGameMenu;
    this.cost.string = isFree ? '0' : `-${Manager.vo.switchVo.fightStamina}`;
  }

  private onMusicVolumeChanged({ progress }: Slider): void {
    Notifier.send(ListenID.Setting_ValueMusic, progress);
  }

  private onSoundEffectsVolumeChanged({ progress }: Slider): void {
    Notifier.send(ListenID.Setting_ValueAudio, progress);
  }

  /** Plays a sound so that the player can hear the new volume. */
  private playSampleSound(): void {
    Manager.audio.playAudio(SoundDefine.button_click);
  }

  private setMenuHidden(hidden: boolean): void {
    this.nodeArr[0].setActive(!hidden);
    Notifier.changeListener(hidden, ListenID.Fight_GuideChange, this.showMenuAgain, this);
  }

  private showMenuAgain(): void {
    this.setMenuHidden(false);
  }
}

function confirmLeavingFight(): void {
  AlertManager.showSelectAlert({
    title: '是否退出',
    desc: '退出战斗不会获得任何奖励，确定退出吗？',
    confirmText: '退出',
    tag: GameSeting.TweenType.Game,
    confirm: leaveFight,
  });
}
