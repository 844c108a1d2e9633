import { TwoDLayoutObject } from './TwoDLayoutObject';

/** Fills columns of `key_count` cells from top to bottom. New columns are added on the right. */
export class TwoDHorizontalLayoutObject extends TwoDLayoutObject {
  override getRowByIndex(index: number): number {
    return index % this.key_count;
  }

  override getColumnByIndex(index: number): number {
    return Math.floor(index / this.key_count);
  }

  override rows(): number {
    return Math.min(this.count, this.key_count);
  }

  override columns(): number {
    return Math.ceil(this.count / this.key_count);
  }

  override getIndex(row: number, column: number): number {
    return row + column * this.key_count;
  }
}
