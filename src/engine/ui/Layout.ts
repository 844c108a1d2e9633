import { Component } from '../core/component';
import type { Node } from '../core/node';
import { component, field } from '../core/registry';
import { Size } from '../core/size';
import { type Arrangeable, layoutManager } from './layoutManager';

export enum LayoutType {
  NONE,
  HORIZONTAL,
  VERTICAL,
  GRID,
}

export enum ResizeMode {
  NONE,
  /** The node is resized to fit its children. */
  FIT_CHILDREN,
}

export enum LayoutAxis {
  HORIZONTAL,
  VERTICAL,
}

/** Tolerance in design pixels. Without it, rounding errors could move the last child of a full row to the next row. */
const ROUNDING_TOLERANCE = 0.01;

/**
 * Arranges the active children of its node in a row, a column or a grid, and updates their positions while it is
 * enabled.
 */
@component('Layout')
export class Layout extends Component implements Arrangeable {
  @field(LayoutType) type = LayoutType.NONE;
  @field(ResizeMode) resizeMode = ResizeMode.NONE;
  @field(Number) spacingX = 0;
  @field(Number) spacingY = 0;
  @field(Number) paddingLeft = 0;
  @field(Number) paddingRight = 0;
  @field(Number) paddingTop = 0;
  @field(Number) paddingBottom = 0;
  /** Whether the scale of a child affects the space that it takes up. */
  @field(Boolean) affectedByScale = false;
  /** Whether a grid is filled row by row (horizontal) or column by column (vertical). */
  @field(LayoutAxis) startAxis = LayoutAxis.HORIZONTAL;
  /** Size of a grid cell. If it is 0 × 0, each child uses its own size. */
  @field(Size) cellSize = new Size();

  private hasArrangementChanged = false;

  override onEnable(): void {
    layoutManager.addLayout(this);
  }

  override onDisable(): void {
    layoutManager.removeLayout(this);
  }

  /**
   * Updates this layout and all texts and layouts below its node immediately, instead of before the next frame is
   * drawn.
   */
  updateLayout(): void {
    layoutManager.measureTexts();
    const layouts = this.node.getComponentsInChildren(Layout);
    for (const layout of layouts.reverse()) if (layout.enabled || layout === this) layout.arrange();
  }

  arrange(): boolean {
    if (this.type === LayoutType.NONE) return false;
    this.hasArrangementChanged = false;
    if (this.resizeMode === ResizeMode.FIT_CHILDREN)
      this.resizeToChildren(this.measureOrPlaceChildren(false));
    this.measureOrPlaceChildren(true);
    return this.hasArrangementChanged;
  }

  private get arrangesInRows(): boolean {
    if (this.type === LayoutType.GRID) return this.startAxis === LayoutAxis.HORIZONTAL;
    return this.type === LayoutType.HORIZONTAL;
  }

  /**
   * Calculates the positions of the children from the upper left, and moves the children there if `isPlacing` is true.
   * Only grids wrap at the edge of the node. Returns the length of the row or column. For a grid, returns the total
   * height of its rows or the total width of its columns.
   */
  private measureOrPlaceChildren(isPlacing: boolean): number {
    const { node, arrangesInRows, cellSize, paddingLeft, paddingRight, paddingTop, paddingBottom } = this;
    const isGrid = this.type === LayoutType.GRID;
    const hasCells = isGrid && cellSize.width > 0 && cellSize.height > 0;
    const gap = arrangesInRows ? this.spacingX : this.spacingY;
    const lineGap = arrangesInRows ? this.spacingY : this.spacingX;
    let maxLength = Number.POSITIVE_INFINITY;
    if (isGrid) {
      maxLength = arrangesInRows
        ? node.width - paddingLeft - paddingRight
        : node.height - paddingTop - paddingBottom;
    }
    let position = 0;
    let linePosition = 0;
    let lineThickness = 0;
    let isFirst = true;
    let maxEnd = 0;
    for (const child of node.childrenInDrawOrder) {
      if (!child.active || !child.isValid) continue;
      const width = hasCells ? cellSize.width : this.getChildWidth(child);
      const height = hasCells ? cellSize.height : this.getChildHeight(child);
      const length = arrangesInRows ? width : height;
      if (!isFirst && position + length > maxLength + ROUNDING_TOLERANCE) {
        linePosition += lineThickness + lineGap;
        position = 0;
        lineThickness = 0;
      }
      if (isPlacing)
        this.placeChild(
          child,
          arrangesInRows ? position : linePosition,
          arrangesInRows ? linePosition : position,
          width,
          height,
        );
      isFirst = false;
      maxEnd = Math.max(maxEnd, position + length);
      lineThickness = Math.max(lineThickness, arrangesInRows ? height : width);
      position += length + gap;
    }
    return isGrid ? linePosition + lineThickness : maxEnd;
  }

  /**
   * Moves a child to the middle of its cell. `x` and `y` are the distances from the left and upper padding of the node
   * to the cell.
   */
  private placeChild(child: Node, x: number, y: number, width: number, height: number): void {
    const { node } = this;
    if (this.type !== LayoutType.VERTICAL) {
      const middle = this.paddingLeft - node.anchorX * node.width + x + width / 2;
      const targetX = middle + (child.anchorX - 0.5) * this.getChildWidth(child);
      this.hasArrangementChanged ||= child.x !== targetX;
      child.x = targetX;
    }
    if (this.type !== LayoutType.HORIZONTAL) {
      const middle = (1 - node.anchorY) * node.height - this.paddingTop - y - height / 2;
      const targetY = middle + (child.anchorY - 0.5) * this.getChildHeight(child);
      this.hasArrangementChanged ||= child.y !== targetY;
      child.y = targetY;
    }
  }

  /** Resizes the node to fit its children. `length` is the result of `measureOrPlaceChildren`. */
  private resizeToChildren(length: number): void {
    const { node, type, arrangesInRows } = this;
    const growsWider = type === LayoutType.GRID ? !arrangesInRows : arrangesInRows;
    let { width, height } = node;
    if (growsWider) width = this.paddingLeft + length + this.paddingRight;
    else height = this.paddingTop + length + this.paddingBottom;
    this.hasArrangementChanged ||= width !== node.width || height !== node.height;
    node.setContentSize(width, height);
  }

  private getChildWidth(child: Node): number {
    return this.affectedByScale ? child.width * Math.abs(child.scaleX) : child.width;
  }

  private getChildHeight(child: Node): number {
    return this.affectedByScale ? child.height * Math.abs(child.scaleY) : child.height;
  }
}
