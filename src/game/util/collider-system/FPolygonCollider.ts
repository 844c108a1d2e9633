import { component, field, Vec2 } from '#engine';
import { ColliderType } from './ColliderType';
import { FCollider } from './FCollider';

@component('FPolygonCollider')
export class FPolygonCollider extends FCollider {
  @field([Vec2]) points = [new Vec2(-50, -50), new Vec2(50, -50), new Vec2(50, 50), new Vec2(-50, 50)];
  readonly worldPoints: Vec2[] = [];
  /** Of convex ones only. */
  readonly worldEdge: Vec2[] = [];

  override get type(): ColliderType {
    return ColliderType.Polygon;
  }
}
