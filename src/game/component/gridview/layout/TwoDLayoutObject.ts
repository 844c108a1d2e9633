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

/** Where one axis puts its cells: flush to its start, to its end, or spread over the whole length. */
type Alignment = 'start' | 'end' | 'spread';

const ACROSS: Record<LAYOUT_HORIZONTAL_TYPE, Alignment> = {
  [LAYOUT_HORIZONTAL_TYPE.LEFT]: 'start',
  [LAYOUT_HORIZONTAL_TYPE.RIGHT]: 'end',
  [LAYOUT_HORIZONTAL_TYPE.CENTER]: 'spread',
};
const DOWN: Record<LAYOUT_VERTICAL_TYPE, Alignment> = {
  [LAYOUT_VERTICAL_TYPE.CENTER]: 'spread',
  [LAYOUT_VERTICAL_TYPE.TOP]: 'start',
  [LAYOUT_VERTICAL_TYPE.BOTTOM]: 'end',
};

/** The sizes along one axis; `before` and `after` are the margins of the whole. */
interface Axis {
  item: number;
  gap: number;
  before: number;
  after: number;
  parent: number;
  bounding: number;
}

/** Rows of `key_count` cells, filled from left to right, rows added downward. */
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
    const x = this.startOf(this.getColumnByIndex(index), ACROSS[this.horizontal_layout_type], {
      item: item.x,
      gap: space.x,
      before: this.left,
      after: this.right,
      parent: parent.x,
      bounding: bounding.x,
    });
    const y = this.startOf(this.getRowByIndex(index), DOWN[this.vertical_layout_type], {
      item: item.y,
      gap: space.y,
      before: this.top,
      after: this.bottom,
      parent: parent.y,
      bounding: bounding.y,
    });
    return new Vec2(x + anchor.x * item.x, -(y + (1 - anchor.y) * item.y));
  }

  /** Distance from the content's edge to the near edge of the n-th cell. */
  private startOf(n: number, alignment: Alignment, axis: Axis): number {
    const { item, gap, before, after, parent, bounding } = axis;
    if (alignment !== 'spread') {
      return before + n * (item + gap) + (alignment === 'end' ? parent - bounding : 0);
    }
    const free = parent - before - after - this.key_count * item;
    if (this.key_count === 1) return before + free / 2;
    return before + n * (item + free / (this.key_count - 1));
  }
}
