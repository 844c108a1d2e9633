import { component, field, type Size, Vec2 } from '#engine';
import { ColliderType } from './ColliderType';
import { FCollider } from './FCollider';

@component('FCircleCollider')
export class FCircleCollider extends FCollider {
  readonly worldPosition = new Vec2();
  worldRadius = 0;
  private _radius = 40;

  override get type(): ColliderType {
    return ColliderType.Circle;
  }

  @field(Number)
  get radius(): number {
    return this._radius;
  }

  set radius(radius: number) {
    this._radius = Math.max(radius, 0);
  }

  override onLoad(): void {
    this.designSize.setVal(2 * this.radius, 2 * this.radius);
  }

  override setSize(size: Size): void {
    this.radius = size.width / 2;
  }

  /** Updates the circle in world space. Its radius is scaled like the width of the node. */
  override updateShape(): void {
    const { aabb, offset } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    const x = a * offset.x + c * offset.y + tx;
    const y = b * offset.x + d * offset.y + ty;
    const radius = this._radius * Math.sqrt(a * a + b * b);
    this.worldPosition.setVal(x, y);
    this.worldRadius = radius;
    aabb.x = x - radius;
    aabb.y = y - radius;
    aabb.width = aabb.height = 2 * radius;
  }
}
