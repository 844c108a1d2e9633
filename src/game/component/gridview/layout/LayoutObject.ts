import { Vec2 } from '#engine';

/** Says where the cells of a grid lie; positions count from the content's top-left corner, y upward. */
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
