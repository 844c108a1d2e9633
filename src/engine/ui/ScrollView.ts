import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { TouchEvent } from '../core/touchEvent';
import { type Point, Vec2 } from '../core/vec2';
import { ScrollAxis } from './ScrollAxis';

/** A finger that moved this far along a scrollable direction scrolls instead of tapping. */
const TAKE_OVER = 10;
/** Without a brake the speed falls to about a third in this many seconds. */
const LONGEST_COASTING = 0.6;

/** Events of the view's own node; scroll handlers get the view and one of these names. */
export type ScrollEvent = 'scrolling' | 'touch-up' | 'scroll-ended';

/**
 * Moves a content that is larger than its frame, the content's parent. Offsets count from the content's upper left
 * corner, x to the right and y down.
 */
@component('ScrollView')
export class ScrollView extends Component {
  @field(Node) content: Node | null = null;
  @field(Boolean) horizontal = false;
  @field(Boolean) vertical = true;
  /** Goes on by itself when the finger leaves. */
  @field(Boolean) inertia = true;
  /** Can be pulled beyond its ends and springs back. */
  @field(Boolean) elastic = true;
  /** How soon it stops by itself; 1 = at once. */
  @field(Number) brake = 0.25;
  @field([EventHandler]) scrollEvents: EventHandler[] = [];

  private readonly x = new ScrollAxis();
  private readonly y = new ScrollAxis();
  private finger: number | null = null;
  private isDragging = false;
  private wasMoving = false;

  override onEnable(): void {
    this.listen(true);
  }

  override onDisable(): void {
    this.listen(false);
    this.finger = null;
    this.isDragging = false;
    this.wasMoving = false;
    this.stopAutoScroll();
  }

  override update(dt: number): void {
    const { x, y } = this;
    this.read();
    if (this.isDragging) {
      x.hold(dt);
      y.hold(dt);
      return;
    }
    if (!x.isMoving && !y.isMoving) {
      if (this.wasMoving) this.tell('scroll-ended');
      this.wasMoving = false;
      return;
    }
    this.wasMoving = true;
    const coasting = this.inertia ? LONGEST_COASTING * (1 - this.brake) : 0;
    x.step(dt, coasting, this.elastic);
    y.step(dt, coasting, this.elastic);
    this.write();
  }

  /** Without a time at once. */
  scrollToOffset(offset: Point, seconds = 0): void {
    this.read();
    this.x.glideTo(offset.x, seconds);
    this.y.glideTo(offset.y, seconds);
    this.write();
  }

  /** 1 = top, 0 = bottom. */
  scrollToPercentVertical(p: number, seconds?: number): void {
    const { y } = this.getMaxScrollOffset();
    this.scrollToOffset({ x: this.x.offset, y: (1 - p) * y }, seconds);
  }

  /** 0 = left, 1 = right. */
  scrollToPercentHorizontal(p: number, seconds?: number): void {
    const { x } = this.getMaxScrollOffset();
    this.scrollToOffset({ x: p * x, y: this.y.offset }, seconds);
  }

  /** Until the child's upper left corner is that of the frame, or as near as the content allows. */
  scrollToNode(child: Node, seconds?: number): void {
    const { content } = this;
    if (!content) return;
    let x = -child.anchorX * child.width;
    let y = (1 - child.anchorY) * child.height;
    // Not by world places: a view that is just opening may have no extent yet.
    for (let node: Node | null = child; node && node !== content; node = node.parent) {
      x = node.x + x * node.scaleX;
      y = node.y + y * node.scaleY;
    }
    const across = (content.anchorX * content.width + x) * content.scaleX;
    const down = ((1 - content.anchorY) * content.height - y) * content.scaleY;
    this.scrollToOffset({ x: across, y: down }, seconds);
  }

  scrollToTop(seconds?: number): void {
    this.scrollToPercentVertical(1, seconds);
  }

  scrollToBottom(seconds?: number): void {
    this.scrollToPercentVertical(0, seconds);
  }

  scrollToLeft(seconds?: number): void {
    this.scrollToPercentHorizontal(0, seconds);
  }

  scrollToRight(seconds?: number): void {
    this.scrollToPercentHorizontal(1, seconds);
  }

  getScrollOffset(): Vec2 {
    this.read();
    return new Vec2(this.x.offset, this.y.offset);
  }

  getMaxScrollOffset(): Vec2 {
    this.read();
    return new Vec2(this.x.limit, this.y.limit);
  }

  stopAutoScroll(): void {
    this.x.stop();
    this.y.stop();
  }

  isScrolling(): boolean {
    return this.isDragging || this.x.isMoving || this.y.isMoving;
  }

  private onTouchStart(event: TouchEvent): void {
    if (this.finger !== null) return;
    this.finger = event.id;
    this.read();
    // A finger that stops a moving list does not tap what lies under it.
    if (this.isScrolling()) this.take(event);
    this.stopAutoScroll();
  }

  private onTouchMove(event: TouchEvent): void {
    if (event.id !== this.finger) return;
    const { x, y } = this;
    this.read();
    if (!this.isDragging) {
      const across = x.limit > 0 ? Math.abs(event.location.x - event.start.x) : 0;
      const up = y.limit > 0 ? Math.abs(event.location.y - event.start.y) : 0;
      if (Math.max(across, up) <= TAKE_OVER) return;
      this.take(event);
    }
    if (x.limit > 0) x.pull(-event.delta.x, this.elastic);
    if (y.limit > 0) y.pull(event.delta.y, this.elastic);
    this.write();
  }

  private onTouchEnd(event: TouchEvent): void {
    if (event.id !== this.finger) return;
    this.finger = null;
    this.isDragging = false;
    this.tell('touch-up');
  }

  private take(event: TouchEvent): void {
    this.isDragging = true;
    this.wasMoving = true;
    event.takeOver();
  }

  /** The content's place is the truth: layouts resize it and game code moves it. */
  private read(): void {
    const { content, x, y } = this;
    const frame = content?.parent;
    if (!content || !frame) return;
    x.limit = this.horizontal ? Math.max(0, content.width * content.scaleX - frame.width) : 0;
    y.limit = this.vertical ? Math.max(0, content.height * content.scaleY - frame.height) : 0;
    x.offset = this.horizontal ? this.startX(content, frame) - content.x : 0;
    y.offset = this.vertical ? content.y - this.startY(content, frame) : 0;
  }

  private write(): void {
    const { content, horizontal, vertical } = this;
    const frame = content?.parent;
    if (!content || !frame) return;
    const x = horizontal ? this.startX(content, frame) - this.x.offset : content.x;
    const y = vertical ? this.startY(content, frame) + this.y.offset : content.y;
    if (x === content.x && y === content.y) return;
    content.setPosition(x, y);
    this.tell('scrolling');
  }

  /** Where the content stands when nothing is scrolled: its upper left corner in that of the frame. */
  private startX(content: Node, frame: Node): number {
    return content.anchorX * content.width * content.scaleX - frame.anchorX * frame.width;
  }

  private startY(content: Node, frame: Node): number {
    return (1 - frame.anchorY) * frame.height - (1 - content.anchorY) * content.height * content.scaleY;
  }

  private tell(event: ScrollEvent): void {
    this.node.emit(event, this);
    EventHandler.emitAll(this.scrollEvents, this, event);
  }

  /** Before the children: the view decides whether a finger scrolls. */
  private listen(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this, true)
      .changeListener(on, 'touchmove', this.onTouchMove, this, true)
      .changeListener(on, 'touchend', this.onTouchEnd, this, true)
      .changeListener(on, 'touchcancel', this.onTouchEnd, this, true);
  }
}
