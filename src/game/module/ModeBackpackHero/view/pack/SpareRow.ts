import { Game } from '#game/module/fight/Game';
import type { M20Prop } from '../../game/items/M20Prop';
import { PropType } from '../../game/kinds';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** The row's middle, from the view's lower edge, and how high a thing may be in it. */
export const ROW_HEIGHT = 200;
const ROOM = 168;
/** Between two things, and of all of them together. */
const GAP = 34;
const WIDTH = 690;
/** Things lie about a little: up to so many degrees. */
const TILT = 10;

/** What waits below the pack: offers, and what had to make room. */
export class SpareRow {
  constructor(private readonly view: M20_Fight_PackView) {}

  get items(): M20Prop[] {
    return this.view.spareList.arr;
  }

  /** How high it lies on the pack's table. */
  get y(): number {
    const { table, node } = this.view;
    return (ROW_HEIGHT - node.height / 2 - table.y) / table.scale;
  }

  /** Puts the thing back into the row, wherever it was. */
  take(item: M20Prop): void {
    const { view } = this;
    if (item.propType === PropType.Block) view.building.forget(item);
    item.blockList = [];
    view.StoreList.delete(item.ID);
    item.node.parent = view.SpareBox;
    item.node.setActive(true);
    view.spareList.set(item.ID, item);
    item.tilt = Game.random(-TILT, TILT);
    this.sort();
  }

  /** From left to right, as they lie. */
  sort(): void {
    const { view } = this;
    const items = [...this.items].sort((a, b) => a.node.x - b.node.x);
    view.spareList.clear();
    for (const item of items) view.spareList.set(item.ID, item);
    const { y } = this;
    const scales = items.map(({ blockSize }) => Math.min(1, ROOM / blockSize.height));
    const widths = items.map(({ blockSize }, i) => blockSize.width * scales[i]);
    const whole = widths.reduce((sum, width) => sum + width, 0) + GAP * (items.length - 1);
    const fit = Math.min(1, WIDTH / whole) / view.table.scale;
    let left = (-whole / 2) * fit;
    items.forEach((item, i) => {
      const x = left + (widths[i] / 2) * fit;
      left += (widths[i] + GAP) * fit;
      item.goTo({ x, y, scale: scales[i] * fit, angle: item.tilt }, 0.2, 'backOut');
    });
  }
}
