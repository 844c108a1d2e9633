import { Component } from '../core/component';
import type { Node } from '../core/node';
import { component } from '../core/registry';
import { type Arranged, arranging } from './arranging';
import { shownField } from './shownField';

/** Keeps its node at margins from its parent's edges, or centred, whenever either changes its size. */
@component('Widget')
export class Widget extends Component implements Arranged {
  /** Margins in design pixels; undefined = that edge is free. Two opposite ones stretch the node. */
  @shownField(Number) top?: number;
  @shownField(Number) bottom?: number;
  @shownField(Number) left?: number;
  @shownField(Number) right?: number;
  /** Distance of the node's middle from its parent's. */
  @shownField(Number) horizontalCenter?: number;
  @shownField(Number) verticalCenter?: number;

  /** What the present place follows from. */
  private parent: Node | null = null;
  private parentWidth = 0;
  private parentHeight = 0;
  private width = 0;
  private height = 0;
  /** As it was designed: a node that grows or shrinks for a moment keeps its place and size. */
  private scaleX = 1;
  private scaleY = 1;

  override onLoad(): void {
    this.scaleX = Math.abs(this.node.scaleX) || 1;
    this.scaleY = Math.abs(this.node.scaleY) || 1;
  }

  override onEnable(): void {
    this.changed();
    arranging.addWidget(this);
  }

  override onDisable(): void {
    arranging.removeWidget(this);
  }

  changed(): void {
    this.parent = null;
  }

  /** At once, with all ancestors whose size follows from theirs. */
  updateAlignment(): void {
    const above = this.node.parent?.getComponent(Widget);
    if (above?.enabled) above.updateAlignment();
    this.changed();
    this.arrange();
  }

  arrange(): boolean {
    const { node } = this;
    const { parent } = node;
    if (!parent) return false;
    const isSettled =
      parent === this.parent &&
      parent.width === this.parentWidth &&
      parent.height === this.parentHeight &&
      node.width === this.width &&
      node.height === this.height;
    if (isSettled) return false;
    this.align(parent);
    this.parent = parent;
    this.parentWidth = parent.width;
    this.parentHeight = parent.height;
    this.width = node.width;
    this.height = node.height;
    return true;
  }

  private align(parent: Node): void {
    const { node, left, right, top, bottom, scaleX, scaleY } = this;
    if (left !== undefined && right !== undefined) node.width = (parent.width - left - right) / scaleX;
    if (top !== undefined && bottom !== undefined) node.height = (parent.height - top - bottom) / scaleY;
    const x = placeOf(node.width * scaleX, node.anchorX, parent.width, left, right, this.horizontalCenter);
    const y = placeOf(node.height * scaleY, node.anchorY, parent.height, bottom, top, this.verticalCenter);
    if (x !== undefined) node.x = x - parent.anchorX * parent.width;
    if (y !== undefined) node.y = y - parent.anchorY * parent.height;
  }
}

/** Where the anchor point stands on one axis, from the parent's lower edge; undefined = free. */
function placeOf(
  length: number,
  anchor: number,
  room: number,
  low?: number,
  high?: number,
  middle?: number,
): number | undefined {
  if (low !== undefined) return low + anchor * length;
  if (high !== undefined) return room - high - (1 - anchor) * length;
  if (middle !== undefined) return room / 2 + middle + (anchor - 0.5) * length;
  return undefined;
}
