/*
 * Converts a polygon's local points into world coordinates with the node's matrix, and supplies
 * the type and convexity by which areTouching picks its test.
 */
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
    const { points, offset } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    // x and y alternate, so four points need eight numbers. The array is replaced only when the
    // point count changes.
    if (this.cornerCoordinates.length !== 2 * points.length)
      this.cornerCoordinates = new Float64Array(2 * points.length);
    for (let i = 0; i < points.length; i++) {
      // The offset is added before the matrix is applied, so it rotates and scales with the node.
      const x = points[i].x + offset.x;
      const y = points[i].y + offset.y;
      this.cornerCoordinates[2 * i] = a * x + c * y + tx;
      this.cornerCoordinates[2 * i + 1] = b * x + d * y + ty;
    }
    this.onCornersMoved();
  }
}
