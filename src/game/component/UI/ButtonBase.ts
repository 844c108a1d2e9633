import {
  Component,
  component,
  EventHandler,
  field,
  type GameTouchEvent,
  type Node,
  Sprite,
  TouchBlocker,
  tween,
} from '#engine';
import { CallID } from '#game/CallID';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { VideoIcon } from './VideoIcon';

export const AD_ICON_PATH = 'img/ui/icon_ads';
/** A touch counts as a click if it ends within this many seconds. */
const MAX_CLICK_SECONDS = 1;

/** Base class of the game's buttons. Handles the press animation, click detection and analytics. */
@component('ButtonBase')
export class ButtonBase extends Component {
  @field([EventHandler]) clickEvents: EventHandler[] = [];
  /** Name of the screen in analytics. If empty, the view's name is used. */
  @field(String) viewScene = '';
  /** Whether the button pulses after its first click. */
  @field(Boolean) isAm = false;
  /** Text of the dialog in which the player confirms a rewarded ad. Only some platforms require this dialog. */
  @field(String) desc = '';
  /**
   * Scale of the button while it isn't pressed, or 0 until the button has loaded. Copies of the button inherit the
   * value.
   */
  @field(Number) restScale = 0;

  eventTitle = '';
  eventPram: object | null = null;
  /** Whether the current touch still counts as a click when it ends. */
  isClick = false;
  isCanClick = true;
  baseView: MVC.BaseView | null = null;
  private isPressed = false;
  private analyticsSceneName = '';
  private clickTimeout: Watcher | undefined;

  get game(): Game.World | null {
    return Game.mgr;
  }

  /** Icon that shows what a click costs, for example a rewarded ad. Views may change it before `onLoad` is called. */
  get icon(): Node | null {
    return this.node.getChildByName('videoicon');
  }

  get scene(): string {
    this.analyticsSceneName ||= this.viewScene || this.baseView?.eventScene || this.node.name || 'notDefine';
    return this.analyticsSceneName;
  }

  override onLoad(): void {
    // The node may be a copy of a pressed or pulsing button, so its current scale may be wrong.
    if (this.restScale) this.node.scale = this.restScale;
    else this.restScale = this.node.scale;
    this.baseView = this.findParentView();
    this.node.getORaddComponent(TouchBlocker);
  }

  override start(): void {
    this.sendEvent('show');
  }

  override onEnable(): void {
    this.setTouchListenersEnabled(true);
    this.resetState();
  }

  override onDisable(): void {
    this.setTouchListenersEnabled(false);
    // The button won't be notified when the current touch ends, so restore its scale now.
    if (this.isPressed) this.repeatForeverAm();
  }

  /** Called each time the button is enabled. */
  resetState(): void {}

  onTouchStart({ isTap }: GameTouchEvent): void {
    this.isClick = isTap;
    if (!this.isClick) return;
    Manager.audio.playAudio(SoundDefine.button_click);
    this.isPressed = true;
    tween(this.node)
      .stopLast()
      .to(0.1, { scale: 0.9 * this.restScale })
      .start();
    this.clickTimeout?.cancel();
    this.clickTimeout = Time.delay(MAX_CLICK_SECONDS, this.cancelClick, null, this);
  }

  onTouchEnd(_event: GameTouchEvent): void {}

  /** Displays an icon that shows what a click costs. For a rewarded ad, the `VideoIcon` chooses the image itself. */
  showIcon(path: string): void {
    const { icon } = this;
    const videoIcon = icon?.getComponent(VideoIcon);
    if (videoIcon) videoIcon.enabled = path === AD_ICON_PATH;
    const sprite = icon?.getComponent(Sprite);
    if (sprite && !videoIcon?.enabled) Manager.loader.loadSpriteToSprit(path, sprite, this.node);
  }

  setCanClick(on: boolean): void {
    this.isCanClick = on;
  }

  /** Restores the button's scale. If `isAm` is set, the button then pulses forever. */
  repeatForeverAm(): void {
    this.isPressed = false;
    const restScale = this.restScale;
    const animation = tween(this.node).stopLast().to(0.1, { scale: restScale });
    if (this.isCanClick && this.isAm) {
      animation.append(
        tween(this.node)
          .to(0.3, { scale: restScale + 0.1 }, { easing: 'sineInOut' })
          .to(0.3, { scale: restScale }, { easing: 'sineInOut' })
          .union()
          .repeatForever(),
      );
    }
    animation.start();
  }

  sendEvent(type: string, extra: object = {}): void {
    const fight = Notifier.call(CallID.Fight_GetCutGameData);
    const report = { Type: type, Scene: this.scene, ...fight, ...this.eventPram, ...extra };
    Notifier.send(ListenID.Event_SendEvent, this.eventTitle, report);
  }

  protected callClickHandlers(event: GameTouchEvent): void {
    EventHandler.invokeAll(this.clickEvents, event);
  }

  /**
   * Called when the platform confirms that the player has watched an ad or shared the game. If the view was closed in
   * the meantime, the player gets a coupon instead of the reward. This also applies to a view that is still closing,
   * because some platforms stop the game, and with it the closing animation, until they confirm.
   */
  protected giveReward(event: GameTouchEvent): void {
    if (this.isValid && !this.baseView?.callClose) this.callClickHandlers(event);
    else Manager.AD?.grantCompensationCoupon();
  }

  /** Called when the finger has been down for too long. */
  private cancelClick(): void {
    this.isClick = false;
  }

  private setTouchListenersEnabled(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this)
      .changeListener(on, 'touchend', this.onTouchEnd, this)
      .changeListener(on, 'touchcancel', this.onTouchCancel, this);
  }

  /** Ignores the click if a scroll view has taken over the touch, because the player is scrolling. */
  private onTouchCancel(event: GameTouchEvent): void {
    if (event.takenByScroll) this.isClick = false;
    this.onTouchEnd(event);
  }

  private findParentView(): MVC.BaseView | null {
    for (let node = this.node.parent; node; node = node.parent) {
      const view = node.getComponent(MVC.BaseView);
      if (view) return view;
    }
    return null;
  }
}
