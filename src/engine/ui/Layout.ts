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
  /** Length of the longest row or column, and of all of them side by side. */
  private along = 0;
  private across = 0;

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
    if (this.resizeMode === ResizeMode.CONTAINER) {
      this.flow(false);
      this.fitNode();
    }
    this.flow(true);
    return this.hasMoved;
  }

  private get fillsRows(): boolean {
    if (this.type === LayoutType.GRID) return this.startAxis === LayoutAxis.HORIZONTAL;
    return this.type === LayoutType.HORIZONTAL;
  }

  /** Walks along rows (or columns) from the upper left; only a grid begins a new one at the node's edge. */
  private flow(places: boolean): void {
    const { node, fillsRows, cellSize, paddingLeft, paddingRight, paddingTop, paddingBottom } = this;
    const hasCells = this.type === LayoutType.GRID && cellSize.width > 0 && cellSize.height > 0;
    const gap = fillsRows ? this.spacingX : this.spacingY;
    const lineGap = fillsRows ? this.spacingY : this.spacingX;
    let room = Number.POSITIVE_INFINITY;
    if (this.type === LayoutType.GRID) {
      room = fillsRows ? node.width - paddingLeft - paddingRight : node.height - paddingTop - paddingBottom;
    }
    let at = 0;
    let lineAt = 0;
    let thickness = 0;
    let isFirst = true;
    this.along = 0;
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
      this.along = Math.max(this.along, at + length);
      thickness = Math.max(thickness, fillsRows ? height : width);
      at += length + gap;
    }
    this.across = lineAt + thickness;
  }

  /** `x`, `y`: the upper left corner of the child's room, from that of the node's inner area. */
  private place(child: Node, x: number, y: number, width: number, height: number): void {
    const { node } = this;
    if (this.type !== LayoutType.VERTICAL) {
      const middle = this.paddingLeft - node.anchorX * node.width + x + width / 2;
      const to = middle + (child.anchorX - 0.5) * this.widthOf(child);
      if (child.x !== to) {
        child.x = to;
        this.hasMoved = true;
      }
    }
    if (this.type !== LayoutType.HORIZONTAL) {
      const middle = (1 - node.anchorY) * node.height - this.paddingTop - y - height / 2;
      const to = middle + (child.anchorY - 0.5) * this.heightOf(child);
      if (child.y !== to) {
        child.y = to;
        this.hasMoved = true;
      }
    }
  }

  private fitNode(): void {
    const { node, type, fillsRows } = this;
    const isGrid = type === LayoutType.GRID;
    if (fillsRows !== isGrid) {
      const width = this.paddingLeft + (isGrid ? this.across : this.along) + this.paddingRight;
      if (node.width !== width) {
        node.width = width;
        this.hasMoved = true;
      }
    } else {
      const height = this.paddingTop + (isGrid ? this.across : this.along) + this.paddingBottom;
      if (node.height !== height) {
        node.height = height;
        this.hasMoved = true;
      }
    }
  }

  private widthOf(child: Node): number {
    return this.affectedByScale ? child.width * Math.abs(child.scaleX) : child.width;
  }

  private heightOf(child: Node): number {
    return this.affectedByScale ? child.height * Math.abs(child.scaleY) : child.height;
  }
}
