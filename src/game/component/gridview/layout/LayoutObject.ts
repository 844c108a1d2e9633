import { Vec2 } from '#engine';

/** Calculates the positions of cells, relative to the top left corner of the grid's content. y points up. */
export class LayoutObject {
  getBoundingRect(): Vec2 {
    return new Vec2();
  }

  getPosByIndex(index: number): Vec2 {
    return this.doLayout(index);
  }

  protected doLayout(_index: number): Vec2 {
    return new Vec2();
  }
}
