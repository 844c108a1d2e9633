import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { GameTouchEvent } from '../core/touchEvent';
import { type Point, Vec2 } from '../core/vec2';
import { ScrollAxis } from './ScrollAxis';

/**
 * How far a finger has to move in a scrollable direction to scroll the content, in design pixels. With less movement,
 * the touch counts as a tap. On a phone, this is about 8 CSS pixels, because thumbs often move a little during a tap.
 */
const MIN_SCROLL_DISTANCE = 16;
/** Seconds until the speed has fallen to about a third if `deceleration` is 0. */
const MAX_DECELERATION_SECONDS = 0.6;

/** The events that the view's node emits. The handlers in `scrollEvents` receive the view and the name of the event. */
type ScrollEvent = 'scrolling' | 'touch-up' | 'scroll-ended';

/**
 * Scrolls content that is larger than its frame. The frame is the content's parent node. Scroll offsets are measured
 * from the upper left corner of the content, with x to the right and y downwards.
 */
@component('ScrollView')
export class ScrollView extends Component {
  @field(Node) content: Node | null = null;
  @field(Boolean) horizontal = false;
  @field(Boolean) vertical = true;
  /** Whether the content keeps moving after the finger is lifted. */
  @field(Boolean) inertia = true;
  /** Whether the content can be pulled beyond its ends. It springs back when it is released. */
  @field(Boolean) elastic = true;
  /** How quickly the content stops by itself, from 0 to 1. With 1, it stops immediately. */
  @field(Number) deceleration = 0.25;
  @field([EventHandler]) scrollEvents: EventHandler[] = [];

  private readonly x = new ScrollAxis();
  private readonly y = new ScrollAxis();
  private finger: number | null = null;
  private isDragging = false;
  private wasScrollingLastFrame = false;

  override onEnable(): void {
    this.setTouchListenersEnabled(true);
  }

  override onDisable(): void {
    this.setTouchListenersEnabled(false);
    this.finger = null;
    this.isDragging = false;
    this.wasScrollingLastFrame = false;
    this.stopAutoScroll();
  }

  override update(dt: number): void {
    const { x, y } = this;
    this.updateOffsetsFromContent();
    if (this.isDragging) {
      x.hold(dt);
      y.hold(dt);
      return;
    }
    if (!x.isMoving && !y.isMoving) {
      if (this.wasScrollingLastFrame) this.notify('scroll-ended');
      this.wasScrollingLastFrame = false;
      return;
    }
    this.wasScrollingLastFrame = true;
    const decelerationSeconds = this.inertia ? MAX_DECELERATION_SECONDS * (1 - this.deceleration) : 0;
    x.step(dt, decelerationSeconds, this.elastic);
    y.step(dt, decelerationSeconds, this.elastic);
    this.applyOffsets();
  }

  /** Scrolls to an offset within the given time. By default, this happens immediately. */
  scrollToOffset(offset: Point, seconds = 0): void {
    this.updateOffsetsFromContent();
    this.x.scrollTo(offset.x, seconds);
    this.y.scrollTo(offset.y, seconds);
    this.applyOffsets();
  }

  /** Scrolls to a vertical position, from 0 (bottom) to 1 (top). */
  scrollToVerticalFraction(fraction: number, seconds?: number): void {
    this.updateOffsetsFromContent();
    this.scrollToOffset({ x: this.x.offset, y: (1 - fraction) * this.y.maxOffset }, seconds);
  }

  /** Scrolls until the child is at the upper left of the frame, or as close to it as possible. */
  scrollToNode(child: Node, seconds?: number): void {
    const { content } = this;
    if (!content) return;
    let x = -child.anchorX * child.width;
    let y = (1 - child.anchorY) * child.height;
    // World positions can't be used, because the view may still be scaled to 0 while it opens.
    for (let node: Node | null = child; node && node !== content; node = node.parent) {
      x = node.x + x * node.scaleX;
      y = node.y + y * node.scaleY;
    }
    const horizontalOffset = (content.anchorX * content.width + x) * content.scaleX;
    const verticalOffset = ((1 - content.anchorY) * content.height - y) * content.scaleY;
    this.scrollToOffset({ x: horizontalOffset, y: verticalOffset }, seconds);
  }

  getScrollOffset(): Vec2 {
    this.updateOffsetsFromContent();
    return new Vec2(this.x.offset, this.y.offset);
  }

  isScrolling(): boolean {
    return this.isDragging || this.x.isMoving || this.y.isMoving;
  }

  private onTouchStart(event: GameTouchEvent): void {
    if (this.finger !== null) return;
    this.finger = event.id;
    this.updateOffsetsFromContent();
    // A finger that stops a moving list must not tap what is under it.
    if (this.isScrolling()) this.startDragging(event);
    this.stopAutoScroll();
  }

  private onTouchMove(event: GameTouchEvent): void {
    if (event.id !== this.finger) return;
    const { x, y } = this;
    this.updateOffsetsFromContent();
    if (!this.isDragging) {
      const horizontalDistance = x.maxOffset > 0 ? Math.abs(event.location.x - event.start.x) : 0;
      const verticalDistance = y.maxOffset > 0 ? Math.abs(event.location.y - event.start.y) : 0;
      if (Math.max(horizontalDistance, verticalDistance) <= MIN_SCROLL_DISTANCE) return;
      this.startDragging(event);
    }
    if (x.maxOffset > 0) x.drag(-event.delta.x, this.elastic);
    if (y.maxOffset > 0) y.drag(event.delta.y, this.elastic);
    this.applyOffsets();
  }

  private onTouchEnd(event: GameTouchEvent): void {
    if (event.id !== this.finger) return;
    this.finger = null;
    this.isDragging = false;
    this.notify('touch-up');
  }

  private stopAutoScroll(): void {
    this.x.stop();
    this.y.stop();
  }

  private startDragging(event: GameTouchEvent): void {
    this.isDragging = true;
    this.wasScrollingLastFrame = true;
    event.takeOverTouch();
  }

  /**
   * Reads the offsets from the content's actual position, because layouts may have resized the content and the game may
   * have moved it.
   */
  private updateOffsetsFromContent(): void {
    const { content, x, y } = this;
    const frame = content?.parent;
    if (!content || !frame) return;
    x.maxOffset = this.horizontal ? Math.max(0, content.width * content.scaleX - frame.width) : 0;
    y.maxOffset = this.vertical ? Math.max(0, content.height * content.scaleY - frame.height) : 0;
    x.offset = this.horizontal ? this.getContentStartX(content, frame) - content.x : 0;
    y.offset = this.vertical ? content.y - this.getContentStartY(content, frame) : 0;
  }

  private applyOffsets(): void {
    const { content, horizontal, vertical } = this;
    const frame = content?.parent;
    if (!content || !frame) return;
    const x = horizontal ? this.getContentStartX(content, frame) - this.x.offset : content.x;
    const y = vertical ? this.getContentStartY(content, frame) + this.y.offset : content.y;
    if (x === content.x && y === content.y) return;
    content.setPosition(x, y);
    this.notify('scrolling');
  }

  /** Returns the content's x position when it isn't scrolled. Its left edge is then at the left edge of the frame. */
  private getContentStartX(content: Node, frame: Node): number {
    return content.anchorX * content.width * content.scaleX - frame.anchorX * frame.width;
  }

  /** Returns the content's y position when it isn't scrolled. Its upper edge is then at the upper edge of the frame. */
  private getContentStartY(content: Node, frame: Node): number {
    return (1 - frame.anchorY) * frame.height - (1 - content.anchorY) * content.height * content.scaleY;
  }

  private notify(event: ScrollEvent): void {
    this.node.emit(event, this);
    EventHandler.invokeAll(this.scrollEvents, this, event);
  }

  /**
   * Starts or stops listening to touches. The view receives them before its children, because it decides whether a
   * touch scrolls the content.
   */
  private setTouchListenersEnabled(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this, true)
      .changeListener(on, 'touchmove', this.onTouchMove, this, true)
      .changeListener(on, 'touchend', this.onTouchEnd, this, true)
      .changeListener(on, 'touchcancel', this.onTouchEnd, this, true);
  }
}
