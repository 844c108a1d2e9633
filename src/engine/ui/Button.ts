import { SpriteFrame } from '../assets';
import { Color } from '../core/color';
import { Component } from '../core/component';
import { director } from '../core/director';
import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { GameTouchEvent } from '../core/touchEvent';
import { Tween, tween } from '../core/tween';
import { fieldWithRefresh } from './fieldWithRefresh';
import { Sprite } from './Sprite';

export enum ButtonTransition {
  NONE,
  /** The button is darker while it is pressed. */
  COLOR,
  /** Each state has its own image. */
  SPRITE,
  /** The button is scaled while it is pressed. */
  SCALE,
}

/** The id of "button_click" in the sound table. */
const CLICK_SOUND_ID = 104;
/**
 * Minimum size of the area that reacts to touches, in design pixels. Smaller buttons would be hard to hit with a
 * finger.
 */
export const MIN_TOUCH_SIZE = 84;
/** How far a finger may move during a tap on a button with `requiresShortTap`, in design pixels. */
const MAX_SHORT_TAP_MOVEMENT = 20;
/** Maximum duration of a tap on a button with `requiresShortTap`, in seconds. */
const MAX_TAP_SECONDS = 0.5;
/** Brightness of a pressed button, from 0 to 255. */
const PRESSED_BRIGHTNESS = 200;

/** Reacts to taps on its node with an animation, a sound and the node event "click". */
@component('Button')
export class Button extends Component {
  @fieldWithRefresh(Boolean) interactable = true;
  @field(ButtonTransition) transition = ButtonTransition.SCALE;
  @field(Number) zoomScale = 0.9;
  /** Duration of the scale animation in seconds. */
  @field(Number) duration = 0.1;
  @field(SpriteFrame) normalSprite: SpriteFrame | null = null;
  @field(SpriteFrame) pressedSprite: SpriteFrame | null = null;
  @field(SpriteFrame) disabledSprite: SpriteFrame | null = null;
  /** Each handler receives the touch event and its `customEventData`. */
  @field([EventHandler]) clickEvents: EventHandler[] = [];
  @field(Number) audioId = CLICK_SOUND_ID;
  /**
   * Whether only a short touch on the node itself counts as a tap. This is for buttons in the area where the player
   * steers.
   */
  @field(Boolean) requiresShortTap = false;
  /**
   * The node that changes its appearance when the button is pressed or disabled. By default, it is the button's own
   * node.
   */
  @field(Node) target: Node | null = null;

  private appearsDisabled = false;
  // These values have to be copied together with the node, so they are declared with `@field`. Otherwise, a list row
  // that is copied while one of its buttons is pressed would keep the size of the pressed button.
  @field(Boolean) private isPressed = false;
  @field(Number) private zoomFactor = 1;
  @field(Number) private originalScaleX = 1;
  @field(Number) private originalScaleY = 1;

  get pressed(): boolean {
    return this.isPressed;
  }

  /** The factor by which the target is currently scaled, or 1 if the button isn't pressed. */
  get zoom(): number {
    return this.zoomFactor;
  }

  set zoom(factor: number) {
    const target = this.target ?? this.node;
    // If another tween has scaled the target since the last call, the new scale becomes the original scale.
    if (target.scaleX !== this.originalScaleX * this.zoomFactor) this.originalScaleX = target.scaleX;
    if (target.scaleY !== this.originalScaleY * this.zoomFactor) this.originalScaleY = target.scaleY;
    this.zoomFactor = factor;
    target.scaleX = this.originalScaleX * factor;
    target.scaleY = this.originalScaleY * factor;
  }

  override onEnable(): void {
    this.node.minTouchSize = this.requiresShortTap ? 0 : MIN_TOUCH_SIZE;
    this.setTouchListenersEnabled(true);
    this.release();
    if (this.interactable === this.appearsDisabled) this.updateAppearance();
  }

  override onDisable(): void {
    this.setTouchListenersEnabled(false);
    this.release();
  }

  /** Called when `interactable` has changed. */
  refresh(): void {
    if (!this.node?.activeInHierarchy) return;
    this.release();
    this.updateAppearance();
  }

  /** Called when the player has tapped the button. */
  protected click(event: GameTouchEvent): void {
    EventHandler.invokeAll(this.clickEvents, event);
    this.node.emit('click', this);
    director.gameManager?.audio?.playAudio(this.audioId);
  }

  private onTouchStart(event: GameTouchEvent): void {
    if (!this.interactable) return;
    event.stopPropagation();
    if (!event.isTap) return;
    this.setPressed(true);
    if (this.requiresShortTap) this.scheduleOnce(this.cancelPress, MAX_TAP_SECONDS);
  }

  /** A finger that has moved too far no longer taps the button, even if it returns. */
  private onTouchMove({ isTap, start, location }: GameTouchEvent): void {
    const isTooLong = this.requiresShortTap && start.distance(location) > MAX_SHORT_TAP_MOVEMENT;
    if (!isTap || isTooLong) this.cancelPress();
  }

  /** Releases the button without a click, for example because the finger has moved too far. */
  private readonly cancelPress = (): void => this.setPressed(false);

  private onTouchEnd(event: GameTouchEvent): void {
    if (!this.interactable) return;
    event.stopPropagation();
    try {
      if (this.isPressed) this.click(event);
    } finally {
      this.setPressed(false);
    }
  }

  private setPressed(on: boolean): void {
    if (on === this.isPressed) return;
    this.isPressed = on;
    this.unschedule(this.cancelPress);
    this.node.pressedScale = on ? Math.min(1, this.zoomScale) : 1;
    this.updateAppearance();
    if (this.transition !== ButtonTransition.SCALE) return;
    Tween.stopTweensOf(this);
    const zoom = on ? this.zoomScale : 1;
    tween<Button>(this)
      .to(this.duration, { zoom }, { easing: on ? 'sineOut' : 'backOut' })
      .start();
  }

  /** Releases the button immediately, without an animation. */
  private release(): void {
    this.setPressed(false);
    Tween.stopTweensOf(this);
    if (this.zoomFactor !== 1) this.zoom = 1;
  }

  private updateAppearance(): void {
    const target = this.target ?? this.node;
    const { interactable, isPressed } = this;
    const canBeGray =
      this.transition !== ButtonTransition.NONE && this.transition !== ButtonTransition.SPRITE;
    if (canBeGray && interactable === this.appearsDisabled) target.setGrayAllChild(!interactable);
    this.appearsDisabled = !interactable;
    if (this.transition === ButtonTransition.COLOR) {
      const shade = isPressed ? PRESSED_BRIGHTNESS : 255;
      target.color = new Color(shade, shade, shade);
    } else if (this.transition === ButtonTransition.SPRITE) {
      const sprite = target.getComponent(Sprite);
      const state = !interactable ? this.disabledSprite : isPressed ? this.pressedSprite : null;
      const frame = state ?? this.normalSprite;
      if (sprite && frame) sprite.spriteFrame = frame;
    }
  }

  private setTouchListenersEnabled(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this)
      .changeListener(on, 'touchmove', this.onTouchMove, this)
      .changeListener(on, 'touchend', this.onTouchEnd, this)
      .changeListener(on, 'touchcancel', this.cancelPress, this);
  }
}
