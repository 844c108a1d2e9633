import { Component } from '../core/component';
import type { Node } from '../core/node';
import { component } from '../core/registry';
import { fieldWithRefresh } from './fieldWithRefresh';
import { type Arrangeable, layoutManager } from './layoutManager';

/** Keeps its node at fixed distances from the edges or the centre of its parent, even when one of them is resized. */
@component('Widget')
export class Widget extends Component implements Arrangeable {
  /**
   * Distance from the parent's upper edge in design pixels, or undefined if it isn't fixed. If `bottom` is also set,
   * the node is stretched vertically.
   */
  @fieldWithRefresh(Number) top?: number;
  @fieldWithRefresh(Number) bottom?: number;
  /**
   * Distance from the parent's left edge in design pixels, or undefined if it isn't fixed. If `right` is also set, the
   * node is stretched horizontally.
   */
  @fieldWithRefresh(Number) left?: number;
  @fieldWithRefresh(Number) right?: number;
  /**
   * Horizontal distance from the parent's centre to the node's centre in design pixels, or undefined if it isn't fixed.
   */
  @fieldWithRefresh(Number) horizontalCenter?: number;
  /**
   * Vertical distance from the parent's centre to the node's centre in design pixels, or undefined if it isn't fixed.
   */
  @fieldWithRefresh(Number) verticalCenter?: number;

  /**
   * The parent when the position was last calculated. The position is only calculated again if the parent or one of the
   * sizes below has changed.
   */
  private lastParent: Node | null = null;
  private lastParentWidth = 0;
  private lastParentHeight = 0;
  private lastNodeWidth = 0;
  private lastNodeHeight = 0;
  /**
   * The original scale of the node. The current scale isn't used, so that scale animations don't affect the position or
   * the size.
   */
  private originalScaleX = 1;
  private originalScaleY = 1;

  override onLoad(): void {
    this.originalScaleX = Math.abs(this.node.scaleX) || 1;
    this.originalScaleY = Math.abs(this.node.scaleY) || 1;
  }

  override onEnable(): void {
    this.refresh();
    layoutManager.addWidget(this);
  }

  override onDisable(): void {
    layoutManager.removeWidget(this);
  }

  refresh(): void {
    this.lastParent = null;
  }

  /**
   * Updates the node's position and size immediately. The widgets of its ancestors are updated first, because they may
   * resize the parent.
   */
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
      parent === this.lastParent &&
      parent.width === this.lastParentWidth &&
      parent.height === this.lastParentHeight &&
      node.width === this.lastNodeWidth &&
      node.height === this.lastNodeHeight;
    if (isUpToDate) return false;
    this.alignToParent(parent);
    this.lastParent = parent;
    this.lastParentWidth = parent.width;
    this.lastParentHeight = parent.height;
    this.lastNodeWidth = node.width;
    this.lastNodeHeight = node.height;
    return true;
  }

  private alignToParent(parent: Node): void {
    const { node, left, right, top, bottom, originalScaleX, originalScaleY } = this;
    if (left !== undefined && right !== undefined)
      node.width = (parent.width - left - right) / originalScaleX;
    if (top !== undefined && bottom !== undefined)
      node.height = (parent.height - top - bottom) / originalScaleY;
    const x = calculateAnchorPosition(
      node.width * originalScaleX,
      node.anchorX,
      parent.width,
      left,
      right,
      this.horizontalCenter,
    );
    const y = calculateAnchorPosition(
      node.height * originalScaleY,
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
 * Returns the position of the anchor point on one axis, measured from the parent's left or lower edge. Returns
 * undefined if the position isn't fixed.
 */
function calculateAnchorPosition(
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
