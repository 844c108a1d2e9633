import { SpriteFrame } from '../assets';
import { Color } from '../core/color';
import { Component } from '../core/component';
import { director } from '../core/director';
import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { TouchEvent } from '../core/touchEvent';
import { touches } from '../core/touches';
import { Tween, tween } from '../core/tween';
import { Sprite } from './Sprite';
import { shownField } from './shownField';

export enum ButtonTransition {
  NONE,
  /** Darker while pressed. */
  COLOR,
  /** A picture for each state. */
  SPRITE,
  /** Zooms while pressed. */
  SCALE,
}

/** Row "button_click" of the sound table. */
const CLICK_SOUND = 104;
/** What a finger surely meets, in design units. */
const FINGER = 84;
/** A finger that moved farther was on its way, in design units, and one that stayed longer held on, in seconds. */
const STILL = 20;
const SHORT = 0.5;
/** Shade of a pressed button, 0..255. */
const PRESSED = 200;

/** Reacts to a tap on its node. */
@component('Button')
export class Button extends Component {
  @shownField(Boolean) interactable = true;
  @field(ButtonTransition) transition = ButtonTransition.SCALE;
  @field(Number) zoomScale = 0.9;
  /** Seconds of the press zoom. */
  @field(Number) duration = 0.1;
  @field(SpriteFrame) normalSprite: SpriteFrame | null = null;
  @field(SpriteFrame) pressedSprite: SpriteFrame | null = null;
  @field(SpriteFrame) disabledSprite: SpriteFrame | null = null;
  /** Each handler gets the touch event and its own data. */
  @field([EventHandler]) clickEvents: EventHandler[] = [];
  @field(Number) audioId = CLICK_SOUND;
  /** For what lies where the player steers: only a short touch on the node itself taps it. */
  @field(Boolean) isStrict = false;
  /** What shows the button's state; without one its own node does. */
  @field(Node) target: Node | null = null;

  private looksDisabled = false;
  // Fields, since rows are copied while a button in them is pressed: the copy has to find back to its rest.
  @field(Boolean) private isPressed = false;
  @field(Number) private zoomFactor = 1;
  @field(Number) private restScaleX = 1;
  @field(Number) private restScaleY = 1;

  get pressed(): boolean {
    return this.isPressed;
  }

  /** What the press does to the scale of its target; 1 at rest. */
  get zoom(): number {
    return this.zoomFactor;
  }

  set zoom(factor: number) {
    const target = this.target ?? this.node;
    // Another tween may scale it at the same time.
    if (target.scaleX !== this.restScaleX * this.zoomFactor) this.restScaleX = target.scaleX;
    if (target.scaleY !== this.restScaleY * this.zoomFactor) this.restScaleY = target.scaleY;
    this.zoomFactor = factor;
    target.scaleX = this.restScaleX * factor;
    target.scaleY = this.restScaleY * factor;
  }

  override onEnable(): void {
    this.node.leastTouch = this.isStrict ? 0 : FINGER;
    this.listen(true);
    this.letGo();
    if (this.interactable === this.looksDisabled) this.showState();
  }

  override onDisable(): void {
    this.listen(false);
    this.letGo();
  }

  /** Became interactable, or stopped being so. */
  changed(): void {
    if (!this.node?.activeInHierarchy) return;
    this.letGo();
    this.showState();
  }

  /** A tap was completed. */
  protected click(event: TouchEvent): void {
    EventHandler.emitAll(this.clickEvents, event);
    this.node.emit('click', this);
    director.gameManager?.audio?.playAudio(this.audioId);
  }

  private onTouchStart(event: TouchEvent): void {
    if (!this.interactable) return;
    event.stopPropagation();
    if (touches.isEcho(event.id, this.node)) return;
    this.press(true);
    if (this.isStrict) this.scheduleOnce(this.letPass, SHORT);
  }

  /** Also when the finger comes back afterwards. */
  private onTouchMove({ start, location }: TouchEvent): void {
    if (start.distance(location) > STILL) this.letPass();
  }

  /** The touch means somebody else. */
  private readonly letPass = (): void => this.press(false);

  private onTouchEnd(event: TouchEvent): void {
    if (!this.interactable) return;
    event.stopPropagation();
    try {
      if (this.isPressed) this.click(event);
    } finally {
      this.press(false);
    }
  }

  private onTouchCancel(): void {
    this.press(false);
  }

  private press(on: boolean): void {
    if (on === this.isPressed) return;
    this.isPressed = on;
    this.unschedule(this.letPass);
    this.node.pressZoom = on ? Math.min(1, this.zoomScale) : 1;
    this.showState();
    if (this.transition !== ButtonTransition.SCALE) return;
    Tween.stopAllByTarget(this);
    const zoom = on ? this.zoomScale : 1;
    tween<Button>(this)
      .to(this.duration, { zoom }, { easing: on ? 'sineOut' : 'backOut' })
      .start();
  }

  /** At rest at once. */
  private letGo(): void {
    this.press(false);
    Tween.stopAllByTarget(this);
    if (this.zoomFactor !== 1) this.zoom = 1;
  }

  private showState(): void {
    const target = this.target ?? this.node;
    const { interactable, isPressed } = this;
    const hasLook = this.transition !== ButtonTransition.NONE && this.transition !== ButtonTransition.SPRITE;
    if (hasLook && interactable === this.looksDisabled) target.setGrayAllChild(!interactable);
    this.looksDisabled = !interactable;
    if (this.transition === ButtonTransition.COLOR) {
      const shade = isPressed ? PRESSED : 255;
      target.color = new Color(shade, shade, shade);
    } else if (this.transition === ButtonTransition.SPRITE) {
      const sprite = target.getComponent(Sprite);
      const state = !interactable ? this.disabledSprite : isPressed ? this.pressedSprite : null;
      const frame = state ?? this.normalSprite;
      if (sprite && frame) sprite.spriteFrame = frame;
    }
  }

  private listen(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this)
      .changeListener(on && this.isStrict, 'touchmove', this.onTouchMove, this)
      .changeListener(on, 'touchend', this.onTouchEnd, this)
      .changeListener(on, 'touchcancel', this.onTouchCancel, this);
  }
}
