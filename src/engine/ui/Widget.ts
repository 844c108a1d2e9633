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
    this.alignAcross(parent);
    this.alignUp(parent);
    this.parent = parent;
    this.parentWidth = parent.width;
    this.parentHeight = parent.height;
    this.width = node.width;
    this.height = node.height;
    return true;
  }

  private alignAcross(parent: Node): void {
    const { node, left, right, horizontalCenter } = this;
    const edge = -parent.anchorX * parent.width;
    if (left !== undefined && right !== undefined) {
      node.width = (parent.width - left - right) / Math.abs(node.scaleX || 1);
    }
    const width = node.width * Math.abs(node.scaleX);
    if (left !== undefined) node.x = edge + left + node.anchorX * width;
    else if (right !== undefined) node.x = edge + parent.width - right - (1 - node.anchorX) * width;
    else if (horizontalCenter !== undefined) {
      node.x = edge + parent.width / 2 + horizontalCenter + (node.anchorX - 0.5) * width;
    }
  }

  private alignUp(parent: Node): void {
    const { node, top, bottom, verticalCenter } = this;
    const edge = -parent.anchorY * parent.height;
    if (top !== undefined && bottom !== undefined) {
      node.height = (parent.height - top - bottom) / Math.abs(node.scaleY || 1);
    }
    const height = node.height * Math.abs(node.scaleY);
    if (bottom !== undefined) node.y = edge + bottom + node.anchorY * height;
    else if (top !== undefined) node.y = edge + parent.height - top - (1 - node.anchorY) * height;
    else if (verticalCenter !== undefined) {
      node.y = edge + parent.height / 2 + verticalCenter + (node.anchorY - 0.5) * height;
    }
  }
}
