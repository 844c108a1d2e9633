import { component, field, Label, Node, Slider, Toggle } from '#engine';
import { MODES } from '#game/config/modes';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { furtherActions } from './furtherActions';
import { leaveFight } from './leaveFight';
import { SettingModel } from './SettingModel';

const { NONE, CATGAME, BACKPACKHERO, CHAINS } = Game.Mode;
/** Marks that purchases were restored. */
const RESTORED = 'BuyRestoreBtn';

/** The settings, and in a fight the way out of it. */
@component('SettingView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.uiqueue(MVC.eUIQueue.Panel)
@MVC.transition(EaseScaleTransition)
export class SettingView extends Pop {
  @field(Slider) music!: Slider;
  @field(Slider) effects!: Slider;
  @field(Toggle) shake!: Toggle;
  /** Out of the fight; in the lobby, to the gift codes. */
  @field(Node) btnhome!: Node;
  @field(Node) Replay!: Node;
  /** What a replay costs. */
  @field(Label) cost!: Label;
  @field(Node) IOSRecoveryBuy!: Node;

  override setInfo(): void {
    const { toggle } = SettingModel.instance;
    const { knapsackVo, switchVo } = Manager.vo;
    const mode = Game.getCutMode();
    this.music.progress = toggle.musicValue;
    this.effects.progress = toggle.audioValue;
    this.shake.isChecked = toggle.shake;
    this.btnhome.setActive(mode === NONE || !!MODES[mode]?.hasExit);
    this.btnhome.getComByChild(Label)!.string = mode === NONE ? '兑换码' : '退出';
    this.Replay.setActive(mode === CHAINS);
    this.cost.string = Game.mgr?.isForFun ? '0' : `-${switchVo.fightStamina}`;
    this.IOSRecoveryBuy.setActive(quorinSdk.isIOS && !knapsackVo.has(RESTORED));
    if (Manager.guide?.isinitGuide) this.hideFromGuide(true);
  }

  override changeListener(on: boolean): void {
    this.music.node.changeListener(on, 'slide', this.onMusic, this);
    this.effects.node
      .changeListener(on, 'slide', this.onEffects, this)
      .changeListener(on, 'touchend', this.playSample, this)
      .changeListener(on, 'touchcancel', this.playSample, this);
    if (!on) Notifier.removeListener(ListenID.Fight_GuideChange, this.onGuideChange, this);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Check handler. */
  onShake({ isChecked }: Toggle): void {
    Notifier.send(ListenID.Setting_EnableShake, isChecked);
    quorinSdk.vibrate();
  }

  /** Click handler. */
  onClickHome(): void {
    const mode = Game.getCutMode();
    this.close();
    if (mode === NONE) Notifier.send(ListenID.Activity_OpenExchangeCode, false);
    else if (mode === CATGAME) Notifier.send(ListenID.Fight_Win);
    else if (mode === BACKPACKHERO) askToLeave();
    else leaveFight();
  }

  /** Click handler. */
  onClickReplay(): void {
    const replay = (): void => {
      Notifier.send(ListenID.Game_Replay);
      this.close();
    };
    if (Game.mgr?.isForFun) replay();
    else Game.payStamina(replay);
  }

  /** Click handler. */
  onClickRestore(): void {
    Notifier.send(ListenID.Shop_RecoveryBuy);
    this.close();
  }

  override onBtn(_event: unknown, name: string): void {
    furtherActions[name]?.();
  }

  private onMusic({ progress }: Slider): void {
    Notifier.send(ListenID.Setting_ValueMusic, progress);
  }

  private onEffects({ progress }: Slider): void {
    Notifier.send(ListenID.Setting_ValueAudio, progress);
  }

  /** How loud effects are now. */
  private playSample(): void {
    Manager.audio.playAudio(SoundDefine.button_click);
  }

  private hideFromGuide(hidden: boolean): void {
    this.nodeArr[0].setActive(!hidden);
    Notifier.changeListener(hidden, ListenID.Fight_GuideChange, this.onGuideChange, this);
  }

  private onGuideChange(): void {
    this.hideFromGuide(false);
  }
}

function askToLeave(): void {
  AlertManager.showSelectAlert({
    title: '是否退出',
    desc: '退出战斗不会获得任何奖励，确定退出吗？',
    confirmText: '退出',
    tag: GameSeting.TweenType.Game,
    confirm: leaveFight,
  });
}
