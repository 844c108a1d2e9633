import earcut from 'earcut';
import { ChainShape, PolygonShape, type Shape } from 'planck';
import { component, field } from '../core/registry';
import { type Point, Vec2 } from '../core/vec2';
import { PhysicsCollider } from './PhysicsCollider';
import { PIXELS_PER_PHYSICS_UNIT } from './pixelsPerPhysicsUnit';

/**
 * Minimum area of a triangle, in simulation units. Smaller triangles can't support other bodies, and they make the
 * simulation unstable.
 */
const MIN_TRIANGLE_AREA = 1e-4;

/**
 * A polygon of any shape. If the body is static, only the outline is solid, so the polygon can also enclose other
 * bodies.
 */
@component('PhysicsPolygonCollider')
export class PhysicsPolygonCollider extends PhysicsCollider {
  @field([Vec2]) points = [new Vec2(-50, -50), new Vec2(50, -50), new Vec2(50, 50), new Vec2(-50, 50)];

  protected override createShapes(scaleX: number, scaleY: number, isStatic: boolean): Shape[] {
    const { points, offset } = this;
    if (points.length < 3 || scaleX === 0 || scaleY === 0) return [];
    const corners = points.map(({ x, y }) => ({
      x: ((x + offset.x) * scaleX) / PIXELS_PER_PHYSICS_UNIT,
      y: ((y + offset.y) * scaleY) / PIXELS_PER_PHYSICS_UNIT,
    }));
    return isStatic ? [new ChainShape(corners, true)] : createTriangleShapes(corners);
  }
}

function createTriangleShapes(corners: Point[]): Shape[] {
  const indices = earcut(corners.flatMap(({ x, y }) => [x, y]));
  const shapes: Shape[] = [];
  for (let i = 0; i < indices.length; i += 3) {
    const [a, b, c] = [corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]]];
    const area = Math.abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
    if (area > MIN_TRIANGLE_AREA) shapes.push(new PolygonShape([a, b, c]));
  }
  return shapes;
}
