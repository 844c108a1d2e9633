import { type Point, Vec2 } from '#engine';

const DEGREE = Math.PI / 180;

export const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

export const linearInterpolation = (a: Point, b: Point, t: number): Point => ({
  x: a.x + (b.x - a.x) * t,
  y: a.y + (b.y - a.y) * t,
});

/** In degrees, 0 to 180; a vector without length has none. */
export const angleBetweenVectors = (a: Point, b: Point): number =>
  Math.acos((a.x * b.x + a.y * b.y) / (Math.hypot(a.x, a.y) * Math.hypot(b.x, b.y))) / DEGREE;

/** The place in the list; of several equally near ones the first, -1 in an empty list. */
export function findClosestIndex(points: readonly Point[], place: Point): number {
  let nearest = -1;
  let least = Number.POSITIVE_INFINITY;
  for (let i = 0; i < points.length; i++) {
    const gap = distance(points[i], place);
    if (gap >= least) continue;
    least = gap;
    nearest = i;
  }
  return nearest;
}

export const getNearestPoint = (place: Point, points: readonly Point[]): Point | undefined =>
  points[findClosestIndex(points, place)];

/** Beside the middle between a and b, on the left of who goes from a to b: a curve's control point. */
export function findPerpendicularPoint(a: Point, b: Point, gap = 100): Vec2 {
  const share = gap / distance(a, b);
  return new Vec2((a.x + b.x) / 2 - (b.y - a.y) * share, (a.y + b.y) / 2 + (b.x - a.x) * share);
}

/** A place on the curve through the points; where it turns by less than the angle, it stays straight. */
export function catmullRomSpline(points: readonly Point[], t: number, leastAngle = 20): Point {
  const count = points.length;
  const along = Math.min(Math.max(t, 0), 1) * (count - 1);
  const i = Math.floor(along);
  const u = along - i;
  const [p0, p1, p2, p3] = [-1, 0, 1, 2].map((step) => points[(i + step + count) % count]);
  const before = { x: p1.x - p0.x, y: p1.y - p0.y };
  const after = { x: p2.x - p1.x, y: p2.y - p1.y };
  if (angleBetweenVectors(before, after) < leastAngle) return linearInterpolation(p1, p2, u);
  const curve = (a: number, b: number, c: number, d: number): number =>
    0.5 * (2 * b + (c - a) * u + (2 * a - 5 * b + 4 * c - d) * u ** 2 + (3 * b - a - 3 * c + d) * u ** 3);
  return { x: curve(p0.x, p1.x, p2.x, p3.x), y: curve(p0.y, p1.y, p2.y, p3.y) };
}

/** Halves go away from 0. */
const whole = (value: number): number => Math.sign(value) * Math.round(Math.abs(value));

/** Places at every `step` of the way, in whole numbers, and the last point itself. */
export function insertPointsAtFixedDistance(points: readonly Point[], step: number): Point[] {
  const places: Point[] = [];
  let next = step;
  for (let k = 0; k < points.length - 1; k++) {
    const length = distance(points[k], points[k + 1]);
    for (; next <= length; next += step) {
      const { x, y } = linearInterpolation(points[k], points[k + 1], next / length);
      places.push({ x: whole(x), y: whole(y) });
    }
    next -= length;
  }
  if (points.length > 0) places.push(points[points.length - 1]);
  return places;
}

/** A spiral around the origin with one place a degree; `growth` is what its radius gains in a turn. */
export function generateMosquitoCoilPath(
  startRadius: number,
  turns: number,
  growth: number,
  isLeft = true,
): Point[] {
  const places: Point[] = [];
  for (let degree = 0; degree < 360 * turns; degree++) {
    const radius = startRadius + (degree / 360) * growth;
    const angle = (isLeft ? degree : -degree) * DEGREE;
    places.push({ x: radius * Math.cos(angle), y: radius * Math.sin(angle) });
  }
  return places;
}

/** A way that winds upward: right along one row, up, left along the next. */
export function generateBowPath(
  width: number,
  height: number,
  count: number,
  origin: Point = Vec2.ZERO,
  _scale = 1,
): Point[] {
  const places: Point[] = [];
  for (let block = 0; block < Math.ceil(count / 2); block++) {
    const rise = block === 0 ? 0 : places[places.length - 1].y + height;
    for (const [x, y] of [
      [0, 0],
      [1, 0],
      [1, 1],
      [0, 1],
    ])
      places.push({ x: x * width + origin.x, y: y * height + origin.y + rise });
  }
  return places;
}
