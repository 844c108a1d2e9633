import { type Point, Vec2 } from '#engine';
import { degreesToRadians, radiansToDegrees } from '../../functions/angles';

export const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

export const linearInterpolation = (a: Point, b: Point, t: number): Point => ({
  x: a.x + (b.x - a.x) * t,
  y: a.y + (b.y - a.y) * t,
});

/**
 * Returns the angle between two vectors in degrees, from 0 to 180. The result is NaN if one of the vectors has zero
 * length.
 */
export const angleBetweenVectors = (a: Point, b: Point): number =>
  radiansToDegrees(Math.acos((a.x * b.x + a.y * b.y) / (Math.hypot(a.x, a.y) * Math.hypot(b.x, b.y))));

/**
 * Returns the index of the closest point, or -1 if the list is empty. If several points are equally close, the first
 * one is used.
 */
export function findClosestIndex(points: readonly Point[], point: Point): number {
  let nearest = -1;
  let minDistance = Number.POSITIVE_INFINITY;
  for (let i = 0; i < points.length; i++) {
    const distanceToPoint = distance(points[i], point);
    if (distanceToPoint >= minDistance) continue;
    minDistance = distanceToPoint;
    nearest = i;
  }
  return nearest;
}

export const getNearestPoint = (point: Point, points: readonly Point[]): Point | undefined =>
  points[findClosestIndex(points, point)];

/**
 * Returns a control point for a curve from a to b. The control point is `distanceToPoint` away from the midpoint, on
 * the left side when looking from a to b.
 */
export function findPerpendicularPoint(a: Point, b: Point, distanceToPoint = 100): Vec2 {
  const ratio = distanceToPoint / distance(a, b);
  return new Vec2((a.x + b.x) / 2 - (b.y - a.y) * ratio, (a.y + b.y) / 2 + (b.x - a.x) * ratio);
}

/**
 * Returns a point on a smooth curve through all points. Where the direction changes by less than `minAngle` degrees,
 * the curve is a straight line.
 */
export function catmullRomSpline(points: readonly Point[], t: number, minAngle = 20): Point {
  const count = points.length;
  const position = Math.min(Math.max(t, 0), 1) * (count - 1);
  const i = Math.floor(position);
  const u = position - i;
  const [p0, p1, p2, p3] = [-1, 0, 1, 2].map((step) => points[(i + step + count) % count]);
  const before = { x: p1.x - p0.x, y: p1.y - p0.y };
  const after = { x: p2.x - p1.x, y: p2.y - p1.y };
  if (angleBetweenVectors(before, after) < minAngle) return linearInterpolation(p1, p2, u);
  const curve = (a: number, b: number, c: number, d: number): number =>
    0.5 * (2 * b + (c - a) * u + (2 * a - 5 * b + 4 * c - d) * u ** 2 + (3 * b - a - 3 * c + d) * u ** 3);
  return { x: curve(p0.x, p1.x, p2.x, p3.x), y: curve(p0.y, p1.y, p2.y, p3.y) };
}

/** Rounds to the nearest whole number. Halves are rounded away from 0. */
const roundHalfAwayFromZero = (value: number): number => Math.sign(value) * Math.round(Math.abs(value));

/**
 * Returns points along the path at intervals of `step`, followed by the path's last point. The coordinates are whole
 * numbers, except for the last point.
 */
export function insertPointsAtFixedDistance(points: readonly Point[], step: number): Point[] {
  const result: Point[] = [];
  let next = step;
  for (let k = 0; k < points.length - 1; k++) {
    const length = distance(points[k], points[k + 1]);
    for (; next <= length; next += step) {
      const { x, y } = linearInterpolation(points[k], points[k + 1], next / length);
      result.push({ x: roundHalfAwayFromZero(x), y: roundHalfAwayFromZero(y) });
    }
    next -= length;
  }
  if (points.length > 0) result.push(points[points.length - 1]);
  return result;
}

/** Returns a spiral around the origin with one point per degree. Its radius increases by `growth` per turn. */
export function generateMosquitoCoilPath(
  startRadius: number,
  turns: number,
  growth: number,
  isLeft = true,
): Point[] {
  const result: Point[] = [];
  for (let degree = 0; degree < 360 * turns; degree++) {
    const radius = startRadius + (degree / 360) * growth;
    const angle = degreesToRadians(isLeft ? degree : -degree);
    result.push({ x: radius * Math.cos(angle), y: radius * Math.sin(angle) });
  }
  return result;
}

/** Returns a path that winds upwards: to the right, up, to the left, up, and so on. */
export function generateBowPath(
  width: number,
  height: number,
  count: number,
  origin: Point = Vec2.ZERO,
  _scale = 1,
): Point[] {
  const result: Point[] = [];
  for (let block = 0; block < Math.ceil(count / 2); block++) {
    const rise = block === 0 ? 0 : result[result.length - 1].y + height;
    for (const [x, y] of [
      [0, 0],
      [1, 0],
      [1, 1],
      [0, 1],
    ])
      result.push({ x: x * width + origin.x, y: y * height + origin.y + rise });
  }
  return result;
}
