import { type Point, Vec2 } from '#engine';
import type { Polygon } from './shapes';

/** Whether two line segments cross. Parallel segments never do. */
export function lineLine(a1: Point, a2: Point, b1: Point, b2: Point): boolean {
  const d = (b2.y - b1.y) * (a2.x - a1.x) - (b2.x - b1.x) * (a2.y - a1.y);
  if (d === 0) return false;
  const a = ((b2.x - b1.x) * (a1.y - b1.y) - (b2.y - b1.y) * (a1.x - b1.x)) / d;
  const b = ((a2.x - a1.x) * (a1.y - b1.y) - (a2.y - a1.y) * (a1.x - b1.x)) / d;
  return a >= 0 && a <= 1 && b >= 0 && b <= 1;
}

export function linePolygon(a1: Point, a2: Point, polygon: Polygon): boolean {
  for (let i = 0; i < polygon.length; i++) {
    if (lineLine(a1, a2, polygon[i], polygon[(i + 1) % polygon.length])) return true;
  }
  return false;
}

/**
 * Returns the intersection of the infinite lines a-b and c-d. If the lines are parallel, its coordinates aren't finite.
 */
export function getPoint(a: Point, b: Point, c: Point, d: Point, out = new Vec2()): Vec2 {
  const fraction =
    ((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y)) /
    ((b.x - a.x) * (c.y - d.y) - (c.x - d.x) * (b.y - a.y));
  return out.setVal(c.x + fraction * (d.x - c.x), c.y + fraction * (d.y - c.y));
}

/** Returns the intersection of two line segments, or undefined if there is none. */
export function getLineSegmentIntersection(a1: Point, a2: Point, b1: Point, b2: Point): Vec2 | undefined {
  const r = { x: a2.x - a1.x, y: a2.y - a1.y };
  const s = { x: b2.x - b1.x, y: b2.y - b1.y };
  const q = { x: b1.x - a1.x, y: b1.y - a1.y };
  const d = r.x * s.y - r.y * s.x;
  if (d === 0) return undefined;
  const t = (q.x * s.y - q.y * s.x) / d;
  const u = (q.x * r.y - q.y * r.x) / d;
  return t < 0 || t > 1 || u < 0 || u > 1 ? undefined : new Vec2(a1.x + t * r.x, a1.y + t * r.y);
}

/** Whether the infinite line through two points crosses or touches the circle. */
export function isLineIntersectingCircle(
  cx: number,
  cy: number,
  r: number,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
): boolean {
  const s = x2 - x1;
  const c = y2 - y1;
  const l = x1 - cx;
  const u = y1 - cy;
  const p = s * l + c * u;
  return l * l + u * u - (p * p) / (s * s + c * c) <= r * r;
}
