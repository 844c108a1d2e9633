import { component, field, Label, Node } from '#engine';
import { holdFight, releaseFight } from '#game/framework/fightHold';
import { MVC } from '#game/framework/MVC';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Base of the pop-ups. One that belongs to the fight holds it while it is shown. */
@component('Pop')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class Pop<Param = unknown> extends MVC.BaseView<Param> {
  @field(Boolean) isSendViewEvent = false;
  @field([Node]) nodeArr: Node[] = [];
  @field([Label]) labelArr: Label[] = [];
  /** `Not` leaves a running fight alone. */
  @field(GameSeting.TweenType) UItype = GameSeting.TweenType.Game;

  override onOpen(): void {
    this.holdFight();
  }

  override onShowFinish(): void {
    this.holdFight();
  }

  override onHideFinish(): void {
    if (this.UItype === GameSeting.TweenType.Game) releaseFight(this);
  }

  override onClose(): void {
    this.unscheduleAllCallbacks();
  }

  override sendViewEvent(type: string, scene?: string): void {
    if (this.isSendViewEvent) super.sendViewEvent(type, scene);
  }

  /** A hidden button of the pop-ups: the test panel, where there is one. */
  onClickTTTTTTTTTs(): void {
    Notifier.send(ListenID.Test_OpenView);
  }

  /** Buttons name the view to open in their click data. */
  openView(_event: unknown, path: string): void {
    if (path.includes('ui/')) hub.ui.Open(path, MVC.openArgs());
  }

  private holdFight(): void {
    if (this.UItype === GameSeting.TweenType.Game) holdFight(this);
  }
}
