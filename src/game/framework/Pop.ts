import { component, field, Label, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** The pop-ups that hold the fight at the moment. */
const holding = new Set<Pop>();

/** Whether the fight waits for a pop-up; it goes on when the last one has gone. */
export function isFightHeld(): boolean {
  // A page that left the screen with what it stands on was never told to hide.
  for (const pop of holding) if (!pop.isValid || !pop.node.activeInHierarchy) holding.delete(pop);
  return holding.size > 0;
}

/** Base of the pop-ups. One that belongs to the fight holds it while it is shown. */
@component('Pop')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class Pop extends MVC.BaseView {
  @field(Boolean) isSendViewEvent = false;
  @field([Node]) nodeArr: Node[] = [];
  @field([Label]) labelArr: Label[] = [];
  /** `Not` leaves a running fight alone. */
  @field(GameSeting.TweenType) UItype = GameSeting.TweenType.Game;

  // biome-ignore lint/suspicious/noExplicitAny: each pop-up says what it takes, and reads it under that type
  get param(): any {
    return this._openArgs.param;
  }

  override onOpen(): void {
    this.holdFight();
  }

  override onShowFinish(): void {
    this.holdFight();
  }

  override onHideFinish(): void {
    if (this.UItype !== GameSeting.TweenType.Game) return;
    holding.delete(this);
    if (!isFightHeld()) Notifier.send(ListenID.Fight_SetPause, false);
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
    if (this.UItype !== GameSeting.TweenType.Game) return;
    holding.add(this);
    Notifier.send(ListenID.Fight_SetPause, true);
  }
}
