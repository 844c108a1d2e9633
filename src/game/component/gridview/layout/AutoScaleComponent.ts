import { Vec2 } from '#engine';
import { GRID_TYPE } from '../GRID_TYPE';

/** Shrinks cells of which a row does not fit across the grid. */
export class AutoScaleComponent {
  parentSize = new Vec2();
  itemSize = new Vec2();
  space = new Vec2();
  keyCount = 0;
  type = GRID_TYPE.GRID_HORIZONTAL;

  getScale(): number {
    const across = this.type === GRID_TYPE.GRID_VERTICAL ? 'x' : 'y';
    const free = this.parentSize[across] - this.space[across] * (this.keyCount - 1);
    return Math.min(1, free / this.keyCount / this.itemSize[across]);
  }
}
