import { Component } from '../core/component';
import { Node } from '../core/node';
import { component, field } from '../core/registry';
import type { TouchEvent } from '../core/touchEvent';
import { shownField } from './shownField';

/** A value from 0 (left) to 1 (right) that is dragged; sends the node event "slide". */
@component('Slider')
export class Slider extends Component {
  @shownField(Number) progress = 0.5;
  @field(Node) handle: Node | null = null;
  /** As wide as the value; it begins where the slider does. */
  @field(Node) bar: Node | null = null;

  override onEnable(): void {
    this.listen(true);
    this.changed();
  }

  override onDisable(): void {
    this.listen(false);
  }

  changed(): void {
    const { handle, bar, node } = this;
    const share = Math.min(1, Math.max(0, this.progress));
    if (handle) handle.x = (share - node.anchorX) * node.width;
    if (bar) bar.width = share * node.width;
  }

  private onTouch(event: TouchEvent): void {
    const { node } = this;
    event.stopPropagation();
    const x = node.toLocal(event.location).x + node.anchorX * node.width;
    this.progress = Math.min(1, Math.max(0, x / (node.width || 1)));
    node.emit('slide', this);
  }

  private listen(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouch, this)
      .changeListener(on, 'touchmove', this.onTouch, this);
  }
}
