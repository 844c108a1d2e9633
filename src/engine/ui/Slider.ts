import { Component } from '../core/component';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { GameTouchEvent } from '../core/touchEvent';
import { MIN_TOUCH_SIZE } from './Button';
import { fieldWithRefresh } from './fieldWithRefresh';

/** A slider with a value from 0 (left) to 1 (right). The node emits "slide" when the player moves the handle. */
@component('Slider')
export class Slider extends Component {
  @fieldWithRefresh(Number) progress = 0.5;
  @field(Node) handle: Node | null = null;
  /** A bar whose width shows the value. It has to start at the left edge of the slider. */
  @field(Node) bar: Node | null = null;

  override onEnable(): void {
    if (this.handle) this.handle.minTouchSize = MIN_TOUCH_SIZE;
    this.setTouchListenersEnabled(true);
    this.refresh();
  }

  override onDisable(): void {
    this.setTouchListenersEnabled(false);
  }

  refresh(): void {
    const { handle, bar, node } = this;
    const progress = Math.min(1, Math.max(0, this.progress));
    if (handle) handle.x = (progress - node.anchorX) * node.width;
    if (bar) bar.width = progress * node.width;
  }

  private onTouch(event: GameTouchEvent): void {
    const { node } = this;
    event.stopPropagation();
    const x = node.worldToLocal(event.location).x + node.anchorX * node.width;
    this.progress = Math.min(1, Math.max(0, x / (node.width || 1)));
    node.emit('slide', this);
  }

  private setTouchListenersEnabled(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouch, this)
      .changeListener(on, 'touchmove', this.onTouch, this);
    // At both ends, the handle extends beyond the slider. With this listener, the handle can be touched there, and
    // passes the touch on to the slider.
    this.handle?.changeListener(on, 'touchstart', this.onHandleTouch, this);
  }

  private onHandleTouch(): void {}
}
