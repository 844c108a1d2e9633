import { tween } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { M20Prop } from '../../game/items/M20Prop';
import { PropType } from '../../game/kinds';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** The row's middle, from the view's lower edge, and the room that each thing has in it. */
export const ROW_HEIGHT = 200;
const ROOM = 168;
/** Width of the row by the number of things. */
const SPANS = [0, 0, 300, 400, 500];
/** Things lie about a little: up to so many degrees. */
const TILT = 10;

/** What waits below the pack: offers, and what had to make room. */
export class SpareRow {
  constructor(private readonly view: M20_Fight_PackView) {}

  get items(): M20Prop[] {
    return this.view.spareList.arr;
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
    this.sort();
    tween(item.node)
      .to(0.1, { angle: Game.random(-TILT, TILT) })
      .start();
  }

  /** From left to right, as they lie. */
  sort(): void {
    const { view } = this;
    const items = [...this.items].sort((a, b) => a.node.x - b.node.x);
    view.spareList.clear();
    for (const item of items) view.spareList.set(item.ID, item);
    const span = SPANS[Math.min(items.length, SPANS.length - 1)];
    const { table, node } = view;
    const y = (ROW_HEIGHT - node.height / 2 - table.y) / table.scale;
    const gap = span / Math.max(1, items.length - 1);
    items.forEach((item, i) => {
      const x = items.length > 1 ? i * gap - span / 2 : 0;
      const { width, height } = item.blockSize;
      const room = Math.min(ROOM, items.length > 1 ? Math.max(gap, 0.75 * ROOM) : ROOM);
      const scale = Math.min(1, ROOM / height, (room * 1.3) / width) / table.scale;
      const { angle } = item.node;
      tween(item.node)
        .stopLast()
        .parallel(
          tween(item.node).to(0.2, { x: x / table.scale, y, scale }, { easing: 'backOut' }),
          tween(item.node).to(0.1, { angle }),
        )
        .start();
    });
  }
}
