import {
  BlockInput,
  Component,
  component,
  EventHandler,
  field,
  type Node,
  Sprite,
  type TouchEvent,
  touches,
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

export const VIDEO_ICON = 'img/ui/icon_ads';
/** A touch counts as a click when it ends within this many seconds. */
const CLICK_WINDOW = 1;

/** Base of the game's own buttons: press animation, click rule and their reports. */
@component('ButtonBase')
export class ButtonBase extends Component {
  @field([EventHandler]) clickEvents: EventHandler[] = [];
  /** The screen's name in reports; the view's own when empty. */
  @field(String) viewScene = '';
  /** Pulses after its first click. */
  @field(Boolean) isAm = false;
  /** What some platforms ask before a video plays. */
  @field(String) desc = '';
  /** The node's scale while nobody presses it, for copies too; 0 until the button has loaded. */
  @field(Number) restScale = 0;

  eventTitle = '';
  eventPram: object | null = null;
  isClick = false;
  isCanClick = true;
  baseView: MVC.BaseView | null = null;
  private isPressed = false;
  private sceneName = '';
  private clickWindow: Watcher | undefined;

  get game(): Game.World | null {
    return Game.mgr;
  }

  /** The picture that says what a click costs; views set it before a hidden button has loaded, too. */
  get icon(): Node | null {
    return this.node.getChildByName('videoicon');
  }

  get scene(): string {
    this.sceneName ||= this.viewScene || this.baseView?.eventScene || this.node.name || 'notDefine';
    return this.sceneName;
  }

  override onLoad(): void {
    // A copy may have been made of a pressed or pulsing button.
    if (this.restScale) this.node.scale = this.restScale;
    else this.restScale = this.node.scale;
    this.baseView = this.enclosingView();
    this.node.getORaddComponent(BlockInput);
  }

  override start(): void {
    this.sendEvent('show');
  }

  override onEnable(): void {
    this.listen(true);
    this.resetState();
  }

  override onDisable(): void {
    this.listen(false);
    // It never hears the end of a touch that holds it now.
    if (this.isPressed) this.repeatForeverAm();
  }

  /** Called at every enable. */
  resetState(): void {}

  onTouchStart({ id }: TouchEvent): void {
    this.isClick = !touches.isEcho(id, this.node);
    if (!this.isClick) return;
    Manager.audio.playAudio(SoundDefine.button_click);
    this.isPressed = true;
    tween(this.node)
      .stopLast()
      .to(0.1, { scale: 0.9 * this.restScale })
      .start();
    this.clickWindow?.cancel();
    this.clickWindow = Time.delay(CLICK_WINDOW, this.closeClickWindow, null, this);
  }

  onTouchEnd(_event: TouchEvent): void {}

  /** Says what a click costs. A `VideoIcon` knows for itself what a video does. */
  showIcon(path: string): void {
    const { icon } = this;
    const own = icon?.getComponent(VideoIcon);
    if (own) own.enabled = path === VIDEO_ICON;
    const sprite = icon?.getComponent(Sprite);
    if (sprite && !own?.enabled) Manager.loader.loadSpriteToSprit(path, sprite, this.node);
  }

  setCanClick(on: boolean): void {
    this.isCanClick = on;
  }

  /** Springs back; from the first release on, a pulsing button then pulses for ever. */
  repeatForeverAm(): void {
    this.isPressed = false;
    const rest = this.restScale;
    const back = tween(this.node).stopLast().to(0.1, { scale: rest });
    if (this.isCanClick && this.isAm) {
      back.then(
        tween(this.node)
          .to(0.3, { scale: rest + 0.1 }, { easing: 'sineInOut' })
          .to(0.3, { scale: rest }, { easing: 'sineInOut' })
          .union()
          .repeatForever(),
      );
    }
    back.start();
  }

  sendEvent(type: string, extra: object = {}): void {
    const fight = Notifier.call(CallID.Fight_GetCutGameData);
    const report = { Type: type, Scene: this.scene, ...fight, ...this.eventPram, ...extra };
    Notifier.send(ListenID.Event_SendEvent, this.eventTitle, report);
  }

  protected runClickEvents(event: TouchEvent): void {
    EventHandler.emitAll(this.clickEvents, event);
  }

  private closeClickWindow(): void {
    this.isClick = false;
  }

  private listen(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this)
      .changeListener(on, 'touchend', this.onTouchEnd, this)
      .changeListener(on, 'touchcancel', this.onTouchCancel, this);
  }

  /** A list that took the finger over means a drag, not a click. */
  private onTouchCancel(event: TouchEvent): void {
    if (event.takenByScroll) this.isClick = false;
    this.onTouchEnd(event);
  }

  private enclosingView(): MVC.BaseView | null {
    for (let node = this.node.parent; node; node = node.parent) {
      const view = node.getComponent(MVC.BaseView);
      if (view) return view;
    }
    return null;
  }
}
