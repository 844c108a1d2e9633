import { type Point, type Rect, Vec2 } from '#engine';
import { linePolygon } from './crossings';

/** The last point joins the first. */
export type Polygon = readonly Point[];

/** What the tests need of a circle. */
export interface Circle {
  readonly worldPosition: Point;
  readonly worldRadius: number;
}

const corners = [new Vec2(), new Vec2(), new Vec2(), new Vec2()];

/** Clockwise from the lower left one, in shared vectors. */
export function cornersOf({ x, y, width, height }: Rect): Polygon {
  corners[0].setVal(x, y);
  corners[1].setVal(x, y + height);
  corners[2].setVal(x + width, y + height);
  corners[3].setVal(x + width, y);
  return corners;
}

/** Touching doesn't count. */
export function polygonCircle(polygon: Polygon, { worldPosition, worldRadius }: Circle): boolean {
  if (pointInPolygon(worldPosition, polygon)) return true;
  const limit = worldRadius * worldRadius;
  for (let i = 0, j = polygon.length - 1; i < polygon.length; j = i++) {
    if (pointLineDistanceSqr(worldPosition, polygon[j], polygon[i], true) < limit) return true;
  }
  return false;
}

/** Squared, to the endless line through a and b or to the segment between them. */
export function pointLineDistanceSqr(point: Point, a: Point, b: Point, isSegment: boolean): number {
  const x = b.x - a.x;
  const y = b.y - a.y;
  const length = x * x + y * y;
  let t = length === 0 ? 0 : ((point.x - a.x) * x + (point.y - a.y) * y) / length;
  if (isSegment) t = Math.min(Math.max(t, 0), 1);
  return (point.x - a.x - t * x) ** 2 + (point.y - a.y - t * y) ** 2;
}

/** Touching doesn't count. */
export function circleCircle(a: Circle, b: Circle): boolean {
  const x = a.worldPosition.x - b.worldPosition.x;
  const y = a.worldPosition.y - b.worldPosition.y;
  const reach = a.worldRadius + b.worldRadius;
  return x * x + y * y < reach * reach;
}

/** Touching counts. */
export const rectRect = (a: Rect, b: Rect): boolean => a.intersects(b);

/** Touching counts where sides meet. */
export const rectPolygon = (rect: Rect, polygon: Polygon): boolean =>
  polygonPolygon(cornersOf(rect), polygon) || polygon.some((point) => rect.contains(point));

export function pointInPolygon({ x, y }: Point, polygon: Polygon): boolean {
  let isInside = false;
  for (let i = 0, j = polygon.length - 1; i < polygon.length; j = i++) {
    const a = polygon[i];
    const b = polygon[j];
    if (a.y > y !== b.y > y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x) isInside = !isInside;
  }
  return isInside;
}

/** Works for concave ones, too; touching counts where edges meet. */
export function polygonPolygon(a: Polygon, b: Polygon): boolean {
  for (let i = 0; i < a.length; i++) if (linePolygon(a[i], a[(i + 1) % a.length], b)) return true;
  for (const point of b) if (pointInPolygon(point, a)) return true;
  for (const point of a) if (pointInPolygon(point, b)) return true;
  return false;
}

/** For convex ones with their edges; touching counts. */
export const satPolygonPolygon = (a: Polygon, b: Polygon, edgesA: Polygon, edgesB: Polygon): boolean =>
  !areParted(a, b, edgesA) && !areParted(a, b, edgesB);

/** From the least to the most that the points reach along the axis. */
export function getProjectionPolygon(points: Polygon, axis: Point): { min: number; max: number } {
  const reach = points.map(({ x, y }) => x * axis.x + y * axis.y);
  return { min: Math.min(...reach), max: Math.max(...reach) };
}

/** Whether the two lie apart along the normal of one of the edges. */
function areParted(a: Polygon, b: Polygon, edges: Polygon): boolean {
  for (let i = 0; i < edges.length; i++) {
    const { x, y } = edges[i];
    let minA = Number.POSITIVE_INFINITY;
    let minB = Number.POSITIVE_INFINITY;
    let maxA = Number.NEGATIVE_INFINITY;
    let maxB = Number.NEGATIVE_INFINITY;
    for (let j = 0; j < a.length; j++) {
      const reach = a[j].x * y - a[j].y * x;
      if (reach < minA) minA = reach;
      if (reach > maxA) maxA = reach;
    }
    for (let j = 0; j < b.length; j++) {
      const reach = b[j].x * y - b[j].y * x;
      if (reach < minB) minB = reach;
      if (reach > maxB) maxB = reach;
    }
    if (minA > maxB || minB > maxA) return true;
  }
  return false;
}

/** Whether it turns both ways. A straight corner counts as a turn to the left. */
export function isConcavePolygon(points: Polygon): boolean {
  const count = points.length;
  const turnsLeft = (i: number): boolean => {
    const [a, b, c] = [points[i % count], points[(i + 1) % count], points[(i + 2) % count]];
    return (a.x - b.x) * (b.y - c.y) - (a.y - b.y) * (b.x - c.x) >= 0;
  };
  const first = turnsLeft(0);
  return points.some((_, i) => turnsLeft(i) !== first);
}
