import { Game } from '#game/module/fight/Game';
import { PropType } from '../../game/definitions';
import type { M20Prop } from '../../game/items/M20Prop';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** Height of the row's centre above the lower edge of the view, in px. */
export const SPARE_ITEM_ROW_CENTER_Y = 200;
/** Maximum height of an item in the row, in px. */
const MAX_SPARE_ITEM_HEIGHT = 168;
/** Horizontal distance between two items, in px. */
const SPARE_ITEM_GAP = 34;
/** Maximum total width of the items, in px. */
const MAX_SPARE_ITEM_ROW_WIDTH = 690;
/** Maximum tilt of an item to either side. */
const MAX_SPARE_ITEM_TILT_DEGREES = 10;

/** The row below the backpack. Contains the offers, and items that had to make room for other items. */
export class SpareItemRow {
  constructor(private readonly view: M20_Fight_PackView) {}

  get items(): M20Prop[] {
    return this.view.spareList.arr;
  }

  /** Vertical position of the row, in the coordinates of `table`. */
  get y(): number {
    const { table, node } = this.view;
    return (SPARE_ITEM_ROW_CENTER_Y - node.height / 2 - table.y) / table.scale;
  }

  /** Moves an item into the row from any other place. */
  add(item: M20Prop): void {
    const { view } = this;
    if (item.propType === PropType.Block) view.backpackExpansion.removeGridPiece(item);
    item.blockList = [];
    view.StoreList.delete(item.ID);
    item.node.parent = view.SpareBox;
    item.node.setActive(true);
    view.spareList.set(item.ID, item);
    item.tiltDegrees = Game.random(-MAX_SPARE_ITEM_TILT_DEGREES, MAX_SPARE_ITEM_TILT_DEGREES);
    this.sort();
  }

  /** Arranges the items from left to right, in their current order. */
  sort(): void {
    const { view } = this;
    const items = [...this.items].sort((a, b) => a.node.x - b.node.x);
    view.spareList.clear();
    for (const item of items) view.spareList.set(item.ID, item);
    const { y } = this;
    const scales = items.map(({ blockSize }) => Math.min(1, MAX_SPARE_ITEM_HEIGHT / blockSize.height));
    const widths = items.map(({ blockSize }, i) => blockSize.width * scales[i]);
    const totalWidth = widths.reduce((sum, width) => sum + width, 0) + SPARE_ITEM_GAP * (items.length - 1);
    const fitScale = Math.min(1, MAX_SPARE_ITEM_ROW_WIDTH / totalWidth) / view.table.scale;
    let left = (-totalWidth / 2) * fitScale;
    items.forEach((item, i) => {
      const x = left + (widths[i] / 2) * fitScale;
      left += (widths[i] + SPARE_ITEM_GAP) * fitScale;
      item.moveTo({ x, y, scale: scales[i] * fitScale, angle: item.tiltDegrees }, 0.2, 'backOut');
    });
  }
}
