import { Vec2 } from '#engine';
import { GRID_TYPE } from '../GRID_TYPE';

/** Calculates how far the cells have to be scaled down, so that a row of them fits into the grid. */
export class AutoScaleComponent {
  parentSize = new Vec2();
  itemSize = new Vec2();
  space = new Vec2();
  keyCount = 0;
  type = GRID_TYPE.GRID_HORIZONTAL;

  getScale(): number {
    const crossAxis = this.type === GRID_TYPE.GRID_VERTICAL ? 'x' : 'y';
    const freeLength = this.parentSize[crossAxis] - this.space[crossAxis] * (this.keyCount - 1);
    return Math.min(1, freeLength / this.keyCount / this.itemSize[crossAxis]);
  }
}
