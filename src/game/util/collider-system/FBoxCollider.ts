import { component, field, Size, Vec2 } from '#engine';
import { ColliderType } from './ColliderType';
import { FCollider } from './FCollider';

const fourPoints = (): Vec2[] => Array.from({ length: 4 }, () => new Vec2());

@component('FBoxCollider')
export class FBoxCollider extends FCollider {
  /** Top left, bottom left, bottom right, top right. */
  readonly worldPoints = fourPoints();
  readonly worldEdge = fourPoints();
  private readonly _size = new Size(100, 100);

  override get type(): ColliderType {
    return ColliderType.Box;
  }

  @field(Size)
  get size(): Size {
    return this._size;
  }

  set size({ width, height }: Size) {
    this._size.setVal(Math.max(width, 0), Math.max(height, 0));
  }

  override setSize(size: Size): void {
    this.size = size;
  }
}
