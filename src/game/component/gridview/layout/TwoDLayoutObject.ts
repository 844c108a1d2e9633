import { Vec2 } from '#engine';
import { LayoutObject } from './LayoutObject';

export enum LAYOUT_HORIZONTAL_TYPE {
  LEFT = 0,
  RIGHT = 1,
  CENTER = 2,
}

export enum LAYOUT_VERTICAL_TYPE {
  CENTER = 0,
  TOP = 1,
  BOTTOM = 2,
}

/** Alignment of the cells along an axis: at its start, at its end, or spread over the whole length. */
type Alignment = 'start' | 'end' | 'spread';

const HORIZONTAL_ALIGNMENTS: Record<LAYOUT_HORIZONTAL_TYPE, Alignment> = {
  [LAYOUT_HORIZONTAL_TYPE.LEFT]: 'start',
  [LAYOUT_HORIZONTAL_TYPE.RIGHT]: 'end',
  [LAYOUT_HORIZONTAL_TYPE.CENTER]: 'spread',
};
const VERTICAL_ALIGNMENTS: Record<LAYOUT_VERTICAL_TYPE, Alignment> = {
  [LAYOUT_VERTICAL_TYPE.CENTER]: 'spread',
  [LAYOUT_VERTICAL_TYPE.TOP]: 'start',
  [LAYOUT_VERTICAL_TYPE.BOTTOM]: 'end',
};

/** Sizes along one axis. The margins are before the first cell and after the last one. */
interface AxisSizes {
  item: number;
  gap: number;
  startMargin: number;
  endMargin: number;
  parent: number;
  totalLength: number;
}

/** Fills rows of `key_count` cells from left to right. New rows are added at the bottom. */
export class TwoDLayoutObject extends LayoutObject {
  key_count = 0;
  item_size = new Vec2();
  parent_size = new Vec2();
  item_anchor_point = new Vec2();
  count = 0;
  horizontal_layout_type = LAYOUT_HORIZONTAL_TYPE.LEFT;
  vertical_layout_type = LAYOUT_VERTICAL_TYPE.TOP;
  space = new Vec2();
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;

  getRowByIndex(index: number): number {
    return Math.floor(index / this.key_count);
  }

  getColumnByIndex(index: number): number {
    return index % this.key_count;
  }

  rows(): number {
    return Math.ceil(this.count / this.key_count);
  }

  columns(): number {
    return Math.min(this.count, this.key_count);
  }

  getIndex(row: number, column: number): number {
    return row * this.key_count + column;
  }

  override getBoundingRect(): Vec2 {
    const { item_size: item, space } = this;
    return new Vec2(
      this.columns() * item.x + (this.columns() - 1) * space.x + this.left + this.right,
      this.rows() * item.y + (this.rows() - 1) * space.y + this.top + this.bottom,
    );
  }

  protected override doLayout(index: number): Vec2 {
    const { item_size: item, space, parent_size: parent, item_anchor_point: anchor } = this;
    const bounding = this.getBoundingRect();
    const x = this.getCellOffset(
      this.getColumnByIndex(index),
      HORIZONTAL_ALIGNMENTS[this.horizontal_layout_type],
      {
        item: item.x,
        gap: space.x,
        startMargin: this.left,
        endMargin: this.right,
        parent: parent.x,
        totalLength: bounding.x,
      },
    );
    const y = this.getCellOffset(this.getRowByIndex(index), VERTICAL_ALIGNMENTS[this.vertical_layout_type], {
      item: item.y,
      gap: space.y,
      startMargin: this.top,
      endMargin: this.bottom,
      parent: parent.y,
      totalLength: bounding.y,
    });
    return new Vec2(x + anchor.x * item.x, -(y + (1 - anchor.y) * item.y));
  }

  /** Returns the distance from the left or upper edge of the content to the n-th cell. */
  private getCellOffset(n: number, alignment: Alignment, axis: AxisSizes): number {
    const { item, gap, startMargin, endMargin, parent, totalLength } = axis;
    if (alignment !== 'spread') {
      return startMargin + n * (item + gap) + (alignment === 'end' ? parent - totalLength : 0);
    }
    const freeSpace = parent - startMargin - endMargin - this.key_count * item;
    if (this.key_count === 1) return startMargin + freeSpace / 2;
    return startMargin + n * (item + freeSpace / (this.key_count - 1));
  }
}
