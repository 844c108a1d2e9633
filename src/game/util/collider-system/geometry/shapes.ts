import { type Point, type Rect, Vec2 } from '#engine';
import { linePolygon } from './lines';

/** The corners of a polygon. The last point is connected to the first one. */
export type Polygon = readonly Point[];

/** The properties of a circle that the geometry functions need. */
export interface Circle {
  readonly worldPosition: Point;
  readonly worldRadius: number;
}

const reusedCorners = [new Vec2(), new Vec2(), new Vec2(), new Vec2()];

/**
 * Returns the corners in clockwise order, starting at the lower left. The returned points are reused, so copy them to
 * keep them.
 */
function getRectCorners({ x, y, width, height }: Rect): Polygon {
  reusedCorners[0].setVal(x, y);
  reusedCorners[1].setVal(x, y + height);
  reusedCorners[2].setVal(x + width, y + height);
  reusedCorners[3].setVal(x + width, y);
  return reusedCorners;
}

/** Whether a line segment crosses a side of the rectangle. This is false if the segment is completely inside. */
export const lineRect = (a1: Point, a2: Point, rect: Rect): boolean =>
  linePolygon(a1, a2, getRectCorners(rect));

/** Whether a polygon and a circle overlap. This is false if they only touch. */
export function polygonCircle(polygon: Polygon, { worldPosition, worldRadius }: Circle): boolean {
  if (pointInPolygon(worldPosition, polygon)) return true;
  const limit = worldRadius * worldRadius;
  for (let i = 0, j = polygon.length - 1; i < polygon.length; j = i++) {
    if (pointLineDistanceSqr(worldPosition, polygon[j], polygon[i], true) < limit) return true;
  }
  return false;
}

/**
 * Returns the squared distance from a point to the infinite line through a and b. With `isSegment`, the line ends at a
 * and b.
 */
export function pointLineDistanceSqr(point: Point, a: Point, b: Point, isSegment: boolean): number {
  const x = b.x - a.x;
  const y = b.y - a.y;
  const length = x * x + y * y;
  let t = length === 0 ? 0 : ((point.x - a.x) * x + (point.y - a.y) * y) / length;
  if (isSegment) t = Math.min(Math.max(t, 0), 1);
  return (point.x - a.x - t * x) ** 2 + (point.y - a.y - t * y) ** 2;
}

/** Whether two circles overlap. This is false if they only touch. */
export function circleCircle(a: Circle, b: Circle): boolean {
  const x = a.worldPosition.x - b.worldPosition.x;
  const y = a.worldPosition.y - b.worldPosition.y;
  const radiusSum = a.worldRadius + b.worldRadius;
  return x * x + y * y < radiusSum * radiusSum;
}

/** Whether two rectangles overlap or touch. */
export const rectRect = (a: Rect, b: Rect): boolean => a.intersects(b);

/** Whether a rectangle and a polygon overlap, or their sides touch. */
export const rectPolygon = (rect: Rect, polygon: Polygon): boolean =>
  polygonPolygon(getRectCorners(rect), polygon) || polygon.some((point) => rect.contains(point));

export function pointInPolygon({ x, y }: Point, polygon: Polygon): boolean {
  let isInside = false;
  for (let i = 0, j = polygon.length - 1; i < polygon.length; j = i++) {
    const a = polygon[i];
    const b = polygon[j];
    if (a.y > y !== b.y > y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x) isInside = !isInside;
  }
  return isInside;
}

/** Whether two polygons overlap, or their sides touch. The polygons may be concave. */
export function polygonPolygon(a: Polygon, b: Polygon): boolean {
  for (let i = 0; i < a.length; i++) if (linePolygon(a[i], a[(i + 1) % a.length], b)) return true;
  for (const point of b) if (pointInPolygon(point, a)) return true;
  for (const point of a) if (pointInPolygon(point, b)) return true;
  return false;
}

/** Whether two convex polygons overlap or touch. Applies the separating axis theorem to the given edges. */
export const satPolygonPolygon = (a: Polygon, b: Polygon, edgesA: Polygon, edgesB: Polygon): boolean =>
  !hasSeparatingEdge(a, b, edgesA) && !hasSeparatingEdge(a, b, edgesB);

/** Projects the points onto an axis and returns the range that they cover. */
export function getProjectionPolygon(points: Polygon, axis: Point): { min: number; max: number } {
  const projection = points.map(({ x, y }) => x * axis.x + y * axis.y);
  return { min: Math.min(...projection), max: Math.max(...projection) };
}

/** Whether the polygons are separated along the normal of one of the edges. */
function hasSeparatingEdge(a: Polygon, b: Polygon, edges: Polygon): boolean {
  for (let i = 0; i < edges.length; i++) {
    const { x, y } = edges[i];
    let minA = Number.POSITIVE_INFINITY;
    let minB = Number.POSITIVE_INFINITY;
    let maxA = Number.NEGATIVE_INFINITY;
    let maxB = Number.NEGATIVE_INFINITY;
    for (let j = 0; j < a.length; j++) {
      const projection = a[j].x * y - a[j].y * x;
      if (projection < minA) minA = projection;
      if (projection > maxA) maxA = projection;
    }
    for (let j = 0; j < b.length; j++) {
      const projection = b[j].x * y - b[j].y * x;
      if (projection < minB) minB = projection;
      if (projection > maxB) maxB = projection;
    }
    if (minA > maxB || minB > maxA) return true;
  }
  return false;
}

/** Whether the polygon has both left and right turns. A straight corner counts as a left turn. */
export function isConcavePolygon(points: Polygon): boolean {
  const count = points.length;
  const turnsLeft = (i: number): boolean => {
    const [a, b, c] = [points[i % count], points[(i + 1) % count], points[(i + 2) % count]];
    return (a.x - b.x) * (b.y - c.y) - (a.y - b.y) * (b.x - c.x) >= 0;
  };
  const first = turnsLeft(0);
  return points.some((_, i) => turnsLeft(i) !== first);
}
