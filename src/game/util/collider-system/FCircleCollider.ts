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

  override setSize(size: Size): void {
    this.radius = size.width / 2;
  }
}
