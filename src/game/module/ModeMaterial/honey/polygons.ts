import type { Point } from '#engine';
import { LevelUtil } from '../common/LevelUtil';

/** Numbers count as equal if they differ by no more than this. */
const EPSILON = 1e-6;

/** Compares two numbers. Returns 0 if they are almost equal, 1 if `x` is greater, or -1 if `y` is greater. */
export function dblcmp(x: number, y: number): -1 | 0 | 1 {
  if (Math.abs(x - y) <= EPSILON) return 0;
  return x > y ? 1 : -1;
}

export const cross = (ax: number, ay: number, bx: number, by: number): number => ax * by - bx * ay;
export const dot = (ax: number, ay: number, bx: number, by: number): number => ax * bx + ay * by;

/**
 * Returns a positive number if c is to the left of the line from a to b, and a negative number if c is to the right.
 */
export function ab_cross_ac(a: Point, b: Point, c: Point): number {
  return cross(b.x - a.x, b.y - a.y, c.x - a.x, c.y - a.y);
}

/**
 * Returns -1 if the point is between a and b, 0 if it equals one of them, and 1 if it is outside. All three points must
 * be on one line.
 */
export function point_on_line(p: Point, a: Point, b: Point): -1 | 0 | 1 {
  return dblcmp(dot(a.x - p.x, a.y - p.y, b.x - p.x, b.y - p.y), 0);
}

export const getDisPoints = (p: Point, q: Point): number => Math.hypot(p.x - q.x, p.y - q.y);

/** How a cut meets an edge of a polygon. */
export enum IntersectionType {
  NONE = -1,
  /** The cut and the edge cross, and neither of them ends at the crossing. */
  CROSSING = 0,
  /** An end of the cut lies on the edge, or an end of the edge lies on the cut. */
  END = 1,
}

interface LineIntersection {
  type: IntersectionType;
  point?: Point;
}

/** Returns how and where the cut from a to b meets the edge from c to d. */
export function lineCrossPoint(a: Point, b: Point, c: Point, d: Point): LineIntersection {
  const n = ab_cross_ac(a, b, c);
  const r = ab_cross_ac(a, b, d);
  const sideOfC = dblcmp(n, 0);
  const sideOfD = dblcmp(r, 0);
  const sideOfA = dblcmp(ab_cross_ac(c, d, a), 0);
  const sideOfB = dblcmp(ab_cross_ac(c, d, b), 0);
  if (sideOfC * sideOfD < 0 && sideOfA * sideOfB < 0) {
    const point = { x: (c.x * r - d.x * n) / (r - n), y: (c.y * r - d.y * n) / (r - n) };
    return { type: IntersectionType.CROSSING, point };
  }
  if (sideOfC === 0 && point_on_line(c, a, b) <= 0) return { type: IntersectionType.END, point: c };
  if (sideOfD === 0 && point_on_line(d, a, b) <= 0) return { type: IntersectionType.END, point: d };
  if (sideOfA === 0 && point_on_line(a, c, d) <= 0) return { type: IntersectionType.END, point: a };
  if (sideOfB === 0 && point_on_line(b, c, d) <= 0) return { type: IntersectionType.END, point: b };
  return { type: IntersectionType.NONE };
}

/** Position of a point relative to a polygon. */
export enum PointLocation {
  OUTSIDE = -1,
  INSIDE = 0,
  ON_EDGE = 1,
  ON_CORNER = 2,
}

/** Returns where the point is relative to the polygon, by counting the edges that a ray to the right crosses. */
export function relationPointToPolygon(p: Point, polygon: readonly Point[]): PointLocation {
  for (const { x, y } of polygon) if (x === p.x && y === p.y) return PointLocation.ON_CORNER;
  let isInside = false;
  for (let i = 0; i < polygon.length; i++) {
    const cutPoints = rayPointToLine(p, polygon[i], polygon[(i + 1) % polygon.length]);
    if (cutPoints === 1) return PointLocation.ON_EDGE;
    if (cutPoints === 0) isInside = !isInside;
  }
  return isInside ? PointLocation.INSIDE : PointLocation.OUTSIDE;
}

/**
 * Checks whether a ray from the point to the right crosses the edge. Returns 0 if it does, 1 if the point is on the
 * edge, and -1 otherwise.
 *
 * If the ray passes through a corner, it only crosses the edge above that corner. Otherwise, it would cross two edges
 * at once.
 */
export function rayPointToLine(p: Point, a: Point, b: Point): -1 | 0 | 1 {
  if (p.y < Math.min(a.y, b.y) || p.y > Math.max(a.y, b.y) || p.x > Math.max(a.x, b.x)) return -1;
  if (a.y === b.y) return p.x >= Math.min(a.x, b.x) ? 1 : -1;
  const x = a.x + ((b.x - a.x) / (b.y - a.y)) * (p.y - a.y);
  if (x === p.x) return 1;
  return x > p.x && a.y > p.y !== b.y > p.y ? 0 : -1;
}

export const calcArea = (points: readonly Point[]): number => Math.abs(LevelUtil.getAreaByPoints(points));

/** Returns the average position of the corners. */
export function getMassCenter2(points: readonly Point[]): Point {
  const sum = { x: 0, y: 0 };
  for (const { x, y } of points) {
    sum.x += x / points.length;
    sum.y += y / points.length;
  }
  return sum;
}

/**
 * Cuts the polygon along the line from a to b, and adds the resulting pieces to `pieces`. Adds nothing if the line
 * doesn't divide the polygon. The pieces are sorted by the number of cut points on their outlines.
 */
export function lineCutPolygon(a: Point, b: Point, polygon: readonly Point[], pieces: Point[][]): Point[][] {
  const outline: Point[] = [];
  const cutPoints = new Set<Point>();
  for (let i = 0; i < polygon.length; i++) {
    const corner = polygon[i];
    const next = polygon[(i + 1) % polygon.length];
    const { point } = lineCrossPoint(a, b, corner, next);
    outline.push(corner);
    if (!point) continue;
    cutPoints.add(point);
    if (point !== corner && point !== next) outline.push(point);
  }
  const sortedPoints = [...cutPoints].sort((p, q) => getDisPoints(a, p) - getDisPoints(a, q));
  const parts = [outline];
  for (let i = 1; i < sortedPoints.length; i++)
    splitPolygonPart(parts, sortedPoints[i - 1], sortedPoints[i], polygon);
  if (parts.length < 2) return pieces;
  const countCutPoints = (piece: Point[]): number => piece.filter((point) => cutPoints.has(point)).length;
  pieces.push(...parts.sort((p, q) => countCutPoints(p) - countCutPoints(q)));
  return pieces;
}

/**
 * Splits the part whose outline contains both points. Does nothing if the line between the points is outside the
 * polygon.
 */
function splitPolygonPart(parts: Point[][], from: Point, to: Point, polygon: readonly Point[]): void {
  const center = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
  if (relationPointToPolygon(center, polygon) !== PointLocation.INSIDE) return;
  const partIndex = parts.findIndex((part) => part.includes(from) && part.includes(to));
  const part = parts[partIndex];
  const [first, last] = [part.indexOf(from), part.indexOf(to)].sort((i, j) => i - j);
  const piece = part.slice(first, last + 1);
  const rest = [part[first], ...part.slice(last), ...part.slice(0, first)];
  if (piece.length > 2 && rest.length > 2) parts.splice(partIndex, 1, piece, rest);
}
