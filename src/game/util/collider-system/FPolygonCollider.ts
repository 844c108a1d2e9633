import { component, field, Vec2 } from '#engine';
import { ColliderType } from './ColliderType';
import { FCollider } from './FCollider';
import { Intersection } from './Intersection';

@component('FPolygonCollider')
export class FPolygonCollider extends FCollider {
  @field([Vec2]) points = [new Vec2(-50, -50), new Vec2(50, -50), new Vec2(50, 50), new Vec2(-50, 50)];

  override get type(): ColliderType {
    return ColliderType.Polygon;
  }

  /** Checks whether the polygon is convex. The result isn't updated if the points change later. */
  override initCollider(): void {
    super.initCollider();
    this.isConvex = !Intersection.isConcavePolygon(this.points);
  }

  override updateShape(): void {
    const { points, worldPoints, worldEdge, offset } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    worldPoints.length = worldEdge.length = Math.min(worldPoints.length, points.length);
    for (let i = 0; i < points.length; i++) {
      const x = points[i].x + offset.x;
      const y = points[i].y + offset.y;
      worldPoints[i] ??= new Vec2();
      worldEdge[i] ??= new Vec2();
      worldPoints[i].setVal(a * x + c * y + tx, b * x + d * y + ty);
    }
    this.updateBounds();
  }
}
