import earcut from 'earcut';
import { ChainShape, PolygonShape, type Shape } from 'planck';
import { component, field } from '../core/registry';
import { type Point, Vec2 } from '../core/vec2';
import { PhysicsCollider } from './PhysicsCollider';
import { UNIT } from './unit';

/** In the simulation's units: flatter triangles carry nobody and upset it. */
const LEAST_AREA = 1e-4;

/** Any outline. Static ones are walls of no thickness, which also hold whoever is within. */
@component('PhysicsPolygonCollider')
export class PhysicsPolygonCollider extends PhysicsCollider {
  @field([Vec2]) points = [new Vec2(-50, -50), new Vec2(50, -50), new Vec2(50, 50), new Vec2(-50, 50)];

  protected override shapes(scaleX: number, scaleY: number, isStatic: boolean): Shape[] {
    const { points, offset } = this;
    if (points.length < 3 || scaleX === 0 || scaleY === 0) return [];
    const corners = points.map(({ x, y }) => ({
      x: ((x + offset.x) * scaleX) / UNIT,
      y: ((y + offset.y) * scaleY) / UNIT,
    }));
    return isStatic ? [new ChainShape(corners, true)] : triangles(corners);
  }
}

function triangles(corners: Point[]): Shape[] {
  const indexes = earcut(corners.flatMap(({ x, y }) => [x, y]));
  const shapes: Shape[] = [];
  for (let i = 0; i < indexes.length; i += 3) {
    const [a, b, c] = [corners[indexes[i]], corners[indexes[i + 1]], corners[indexes[i + 2]]];
    const area = Math.abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
    if (area > LEAST_AREA) shapes.push(new PolygonShape([a, b, c]));
  }
  return shapes;
}
