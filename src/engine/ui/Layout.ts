import { Component } from '../core/component';
import type { Node } from '../core/node';
import { component, field } from '../core/registry';
import { Size } from '../core/size';
import { type Arranged, arranging } from './arranging';

export enum LayoutType {
  NONE,
  HORIZONTAL,
  VERTICAL,
  GRID,
}

export enum ResizeMode {
  NONE,
  /** The node takes the size that its children need. */
  CONTAINER,
}

export enum LayoutAxis {
  HORIZONTAL,
  VERTICAL,
}

/** Sums of fractions may miss the node's edge by a hair. */
const TOLERANCE = 0.01;

/** Lines up the active children of its node, and holds them there while it is enabled. */
@component('Layout')
export class Layout extends Component implements Arranged {
  @field(LayoutType) type = LayoutType.NONE;
  @field(ResizeMode) resizeMode = ResizeMode.NONE;
  @field(Number) spacingX = 0;
  @field(Number) spacingY = 0;
  @field(Number) paddingLeft = 0;
  @field(Number) paddingRight = 0;
  @field(Number) paddingTop = 0;
  @field(Number) paddingBottom = 0;
  /** Whether a child's scale counts for the room it gets. */
  @field(Boolean) affectedByScale = false;
  /** A grid fills rows (horizontal) or columns. */
  @field(LayoutAxis) startAxis = LayoutAxis.HORIZONTAL;
  /** Room of one grid entry; 0 × 0 = its own size. */
  @field(Size) cellSize = new Size();

  private hasMoved = false;

  override onEnable(): void {
    arranging.addLayout(this);
  }

  override onDisable(): void {
    arranging.removeLayout(this);
  }

  /** At once, instead of before the next drawing, with all texts and layouts below it. */
  updateLayout(): void {
    arranging.measureTexts();
    const layouts = this.node.getComponentsInChildren(Layout);
    for (const layout of layouts.reverse()) if (layout.enabled || layout === this) layout.arrange();
  }

  arrange(): boolean {
    if (this.type === LayoutType.NONE) return false;
    this.hasMoved = false;
    if (this.resizeMode === ResizeMode.CONTAINER) this.fitNode(this.flow(false));
    this.flow(true);
    return this.hasMoved;
  }

  private get fillsRows(): boolean {
    if (this.type === LayoutType.GRID) return this.startAxis === LayoutAxis.HORIZONTAL;
    return this.type === LayoutType.HORIZONTAL;
  }

  /**
   * Walks along rows (or columns) from the upper left; only a grid begins a new one at the node's edge. Gives the room
   * that the children take: along the only row, or across all rows of a grid.
   */
  private flow(places: boolean): number {
    const { node, fillsRows, cellSize, paddingLeft, paddingRight, paddingTop, paddingBottom } = this;
    const isGrid = this.type === LayoutType.GRID;
    const hasCells = isGrid && cellSize.width > 0 && cellSize.height > 0;
    const gap = fillsRows ? this.spacingX : this.spacingY;
    const lineGap = fillsRows ? this.spacingY : this.spacingX;
    let room = Number.POSITIVE_INFINITY;
    if (isGrid) {
      room = fillsRows ? node.width - paddingLeft - paddingRight : node.height - paddingTop - paddingBottom;
    }
    let at = 0;
    let lineAt = 0;
    let thickness = 0;
    let isFirst = true;
    let longest = 0;
    for (const child of node.orderedChildren) {
      if (!child.active || !child.isValid) continue;
      const width = hasCells ? cellSize.width : this.widthOf(child);
      const height = hasCells ? cellSize.height : this.heightOf(child);
      const length = fillsRows ? width : height;
      if (!isFirst && at + length > room + TOLERANCE) {
        lineAt += thickness + lineGap;
        at = 0;
        thickness = 0;
      }
      if (places) this.place(child, fillsRows ? at : lineAt, fillsRows ? lineAt : at, width, height);
      isFirst = false;
      longest = Math.max(longest, at + length);
      thickness = Math.max(thickness, fillsRows ? height : width);
      at += length + gap;
    }
    return isGrid ? lineAt + thickness : longest;
  }

  /** `x`, `y`: the upper left corner of the child's room, from that of the node's inner area. */
  private place(child: Node, x: number, y: number, width: number, height: number): void {
    const { node } = this;
    if (this.type !== LayoutType.VERTICAL) {
      const middle = this.paddingLeft - node.anchorX * node.width + x + width / 2;
      const to = middle + (child.anchorX - 0.5) * this.widthOf(child);
      this.hasMoved ||= child.x !== to;
      child.x = to;
    }
    if (this.type !== LayoutType.HORIZONTAL) {
      const middle = (1 - node.anchorY) * node.height - this.paddingTop - y - height / 2;
      const to = middle + (child.anchorY - 0.5) * this.heightOf(child);
      this.hasMoved ||= child.y !== to;
      child.y = to;
    }
  }

  /** A single row grows along itself, a grid by further rows. */
  private fitNode(length: number): void {
    const { node, type, fillsRows } = this;
    const growsWider = type === LayoutType.GRID ? !fillsRows : fillsRows;
    let { width, height } = node;
    if (growsWider) width = this.paddingLeft + length + this.paddingRight;
    else height = this.paddingTop + length + this.paddingBottom;
    this.hasMoved ||= width !== node.width || height !== node.height;
    node.setContentSize(width, height);
  }

  private widthOf(child: Node): number {
    return this.affectedByScale ? child.width * Math.abs(child.scaleX) : child.width;
  }

  private heightOf(child: Node): number {
    return this.affectedByScale ? child.height * Math.abs(child.scaleY) : child.height;
  }
}
