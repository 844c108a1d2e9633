import { Component } from '../core/component';
import type { Node } from '../core/node';
import { component } from '../core/registry';
import { type Arrangeable, layoutManager } from './layoutManager';
import { watchedField } from './watchedField';

/**
 * Keeps its node at fixed distances from the edges or the centre of its parent, whenever the size of either of them
 * changes.
 */
@component('Widget')
export class Widget extends Component implements Arrangeable {
  /**
   * Distances from the parent's edges in design pixels, or undefined if they aren't fixed. If two opposite ones are
   * set, the node is stretched.
   */
  @watchedField(Number) top?: number;
  @watchedField(Number) bottom?: number;
  @watchedField(Number) left?: number;
  @watchedField(Number) right?: number;
  /** Distance between the centre of the node and that of its parent. */
  @watchedField(Number) horizontalCenter?: number;
  @watchedField(Number) verticalCenter?: number;

  /** The values for which the current position was calculated. */
  private parent: Node | null = null;
  private parentWidth = 0;
  private parentHeight = 0;
  private width = 0;
  private height = 0;
  /**
   * The original scale. It is used instead of the current one, so that a scale animation doesn't affect the position or
   * the size.
   */
  private scaleX = 1;
  private scaleY = 1;

  override onLoad(): void {
    this.scaleX = Math.abs(this.node.scaleX) || 1;
    this.scaleY = Math.abs(this.node.scaleY) || 1;
  }

  override onEnable(): void {
    this.refresh();
    layoutManager.addWidget(this);
  }

  override onDisable(): void {
    layoutManager.removeWidget(this);
  }

  refresh(): void {
    this.parent = null;
  }

  /** Updates the position immediately, after those of all ancestors on whose size it depends. */
  updateAlignment(): void {
    const parentWidget = this.node.parent?.getComponent(Widget);
    if (parentWidget?.enabled) parentWidget.updateAlignment();
    this.refresh();
    this.arrange();
  }

  arrange(): boolean {
    const { node } = this;
    const { parent } = node;
    if (!parent) return false;
    const isUpToDate =
      parent === this.parent &&
      parent.width === this.parentWidth &&
      parent.height === this.parentHeight &&
      node.width === this.width &&
      node.height === this.height;
    if (isUpToDate) return false;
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
    const x = calculatePosition(
      node.width * scaleX,
      node.anchorX,
      parent.width,
      left,
      right,
      this.horizontalCenter,
    );
    const y = calculatePosition(
      node.height * scaleY,
      node.anchorY,
      parent.height,
      bottom,
      top,
      this.verticalCenter,
    );
    if (x !== undefined) node.x = x - parent.anchorX * parent.width;
    if (y !== undefined) node.y = y - parent.anchorY * parent.height;
  }
}

/**
 * Returns the position of the anchor point on one axis, measured from the parent's lower edge, or undefined if it isn't
 * fixed.
 */
function calculatePosition(
  length: number,
  anchor: number,
  parentLength: number,
  low?: number,
  high?: number,
  center?: number,
): number | undefined {
  if (low !== undefined) return low + anchor * length;
  if (high !== undefined) return parentLength - high - (1 - anchor) * length;
  if (center !== undefined) return parentLength / 2 + center + (anchor - 0.5) * length;
  return undefined;
}
