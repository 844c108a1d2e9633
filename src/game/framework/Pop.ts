import { component, field, Label, Node } from '#engine';
import { CallID } from '#game/CallID';
import { endFightPause, pauseFight } from '#game/framework/fightPause';
import { MVC } from '#game/framework/MVC';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Base class of all pop-ups. A pop-up that belongs to a fight pauses the fight while it is open. */
@component('Pop')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class Pop<Param = unknown> extends MVC.BaseView<Param> {
  @field(Boolean) isSendViewEvent = false;
  @field([Node]) nodeArr: Node[] = [];
  @field([Label]) labelArr: Label[] = [];
  /** `Game`: the pop-up pauses the current fight. `Not`: the fight continues. */
  @field(GameSeting.TweenType) UItype = GameSeting.TweenType.Game;
  /**
   * If the pop-up opens by itself during a fight, it ignores touches for this many seconds after its opening animation,
   * because the player was still steering.
   */
  protected steeringGraceSeconds = 0.5;

  override onOpen(): void {
    this.pauseFightIfGamePopup();
  }

  override onShowFinish(): void {
    this.pauseFightIfGamePopup();
    const isInFight = this.UItype === GameSeting.TweenType.Game && !!Notifier.call(CallID.Fight_GetCutMode);
    if (isInFight && !this._openArgs.isOpenedByTap) this.ignoreTouches(this.steeringGraceSeconds);
  }

  override onHideFinish(): void {
    if (this.UItype === GameSeting.TweenType.Game) endFightPause(this);
  }

  override onClose(): void {
    this.unscheduleAllCallbacks();
  }

  override sendViewEvent(type: string, scene?: string): void {
    if (this.isSendViewEvent) super.sendViewEvent(type, scene);
  }

  /** Click handler for a hidden button. Opens the test panel if the build contains one. */
  onClickTTTTTTTTTs(): void {
    Notifier.send(ListenID.Test_OpenView);
  }

  /** Click handler for buttons that open a view. `path` comes from the button's event data. */
  openView(_event: unknown, path: string): void {
    if (path.includes('ui/')) gameManager.ui.Open(path, MVC.openArgs());
  }

  /** Ignores touches that begin during the next seconds, even if they end later. */
  protected ignoreTouches(seconds: number): void {
    this.setUIMaskActive(true);
    this.scheduleOnce(() => this.setUIMaskActive(!this.isShowed), seconds);
  }

  private pauseFightIfGamePopup(): void {
    if (this.UItype === GameSeting.TweenType.Game) pauseFight(this);
  }
}
