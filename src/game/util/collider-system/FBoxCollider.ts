import { component, field, Size } from '#engine';
import { ColliderType } from './ColliderType';
import { FCollider } from './FCollider';

/**
 * Corners of a box relative to its centre, in units of its size. The order is top left, bottom left, bottom right, top
 * right.
 */
const CORNER_OFFSETS = [
  [-0.5, 0.5],
  [-0.5, -0.5],
  [0.5, -0.5],
  [0.5, 0.5],
] as const;

@component('FBoxCollider')
export class FBoxCollider extends FCollider {
  protected override cornerCoordinates = new Float64Array(2 * CORNER_OFFSETS.length);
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

  override onLoad(): void {
    this.designSize.setVal(this.size.width, this.size.height);
  }

  override setSize(size: Size): void {
    this.size = size;
  }

  override updateShape(): void {
    const { cornerCoordinates, offset, _size } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    for (let i = 0; i < CORNER_OFFSETS.length; i++) {
      const x = offset.x + CORNER_OFFSETS[i][0] * _size.width;
      const y = offset.y + CORNER_OFFSETS[i][1] * _size.height;
      cornerCoordinates[2 * i] = a * x + c * y + tx;
      cornerCoordinates[2 * i + 1] = b * x + d * y + ty;
    }
    this.isAxisAligned = b === 0 && c === 0;
    this.onCornersMoved();
  }
}
