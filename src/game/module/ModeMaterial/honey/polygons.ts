import type { Point } from '#engine';
import { LevelUtil } from '../common/LevelUtil';

/** Cross products this small count as none: the point lies on the line. */
const LEAST = 1e-6;

/** Of a difference: 0 when there is hardly any. */
export function dblcmp(x: number, y: number): -1 | 0 | 1 {
  if (Math.abs(x - y) <= LEAST) return 0;
  return x > y ? 1 : -1;
}

export const cross = (ax: number, ay: number, bx: number, by: number): number => ax * by - bx * ay;
export const dot = (ax: number, ay: number, bx: number, by: number): number => ax * bx + ay * by;

/** Above 0 where c lies to the left of the way from a to b. */
export function ab_cross_ac(a: Point, b: Point, c: Point): number {
  return cross(b.x - a.x, b.y - a.y, c.x - a.x, c.y - a.y);
}

/** Whether a point of the line through a and b lies between them: not above 0. */
export function point_on_line(p: Point, a: Point, b: Point): -1 | 0 | 1 {
  return dblcmp(dot(a.x - p.x, a.y - p.y, b.x - p.x, b.y - p.y), 0);
}

export const getDisPoints = (p: Point, q: Point): number => Math.hypot(p.x - q.x, p.y - q.y);

/** How a cut meets an edge. */
export enum Meeting {
  NONE = -1,
  /** They cross between their ends. */
  CROSSING = 0,
  /** An end of one lies on the other. */
  END = 1,
}

interface Crossing {
  kind: Meeting;
  point?: Point;
}

/** Where the cut from a to b meets the edge from c to d. */
export function lineCrossPoint(a: Point, b: Point, c: Point, d: Point): Crossing {
  const n = ab_cross_ac(a, b, c);
  const r = ab_cross_ac(a, b, d);
  const ofC = dblcmp(n, 0);
  const ofD = dblcmp(r, 0);
  const ofA = dblcmp(ab_cross_ac(c, d, a), 0);
  const ofB = dblcmp(ab_cross_ac(c, d, b), 0);
  if (ofC * ofD < 0 && ofA * ofB < 0) {
    const point = { x: (c.x * r - d.x * n) / (r - n), y: (c.y * r - d.y * n) / (r - n) };
    return { kind: Meeting.CROSSING, point };
  }
  if (ofC === 0 && point_on_line(c, a, b) <= 0) return { kind: Meeting.END, point: c };
  if (ofD === 0 && point_on_line(d, a, b) <= 0) return { kind: Meeting.END, point: d };
  if (ofA === 0 && point_on_line(a, c, d) <= 0) return { kind: Meeting.END, point: a };
  if (ofB === 0 && point_on_line(b, c, d) <= 0) return { kind: Meeting.END, point: b };
  return { kind: Meeting.NONE };
}

/** Where a point is, seen from a polygon. */
export enum Relation {
  OUTSIDE = -1,
  INSIDE = 0,
  ON_EDGE = 1,
  ON_CORNER = 2,
}

/** Counts the edges that a ray to the right crosses. */
export function relationPointToPolygon(p: Point, polygon: readonly Point[]): Relation {
  for (const { x, y } of polygon) if (x === p.x && y === p.y) return Relation.ON_CORNER;
  let isInside = false;
  for (let i = 0; i < polygon.length; i++) {
    const met = rayPointToLine(p, polygon[i], polygon[(i + 1) % polygon.length]);
    if (met === 1) return Relation.ON_EDGE;
    if (met === 0) isInside = !isInside;
  }
  return isInside ? Relation.INSIDE : Relation.OUTSIDE;
}

/** 0 = the ray crosses the edge, 1 = the point lies on it. A corner counts for the edge above it only. */
export function rayPointToLine(p: Point, a: Point, b: Point): -1 | 0 | 1 {
  if (p.y < Math.min(a.y, b.y) || p.y > Math.max(a.y, b.y) || p.x > Math.max(a.x, b.x)) return -1;
  if (a.y === b.y) return p.x >= Math.min(a.x, b.x) ? 1 : -1;
  const x = a.x + ((b.x - a.x) / (b.y - a.y)) * (p.y - a.y);
  if (x === p.x) return 1;
  return x > p.x && a.y > p.y !== b.y > p.y ? 0 : -1;
}

export const calcArea = (points: readonly Point[]): number => Math.abs(LevelUtil.getAreaByPoints(points));

/** The mean of the corners. */
export function getMassCenter2(points: readonly Point[]): Point {
  const sum = { x: 0, y: 0 };
  for (const { x, y } of points) {
    sum.x += x / points.length;
    sum.y += y / points.length;
  }
  return sum;
}

/**
 * Adds the pieces that the cut from a to b makes; none when it doesn't lead through. Last comes the one that most of the
 * cut's stretches border on.
 */
export function lineCutPolygon(a: Point, b: Point, polygon: readonly Point[], pieces: Point[][]): Point[][] {
  const outline: Point[] = [];
  const met = new Set<Point>();
  for (let i = 0; i < polygon.length; i++) {
    const corner = polygon[i];
    const next = polygon[(i + 1) % polygon.length];
    const { point } = lineCrossPoint(a, b, corner, next);
    outline.push(corner);
    if (!point) continue;
    met.add(point);
    if (point !== corner && point !== next) outline.push(point);
  }
  const stops = [...met].sort((p, q) => getDisPoints(a, p) - getDisPoints(a, q));
  const parts = [outline];
  for (let i = 1; i < stops.length; i++) split(parts, stops[i - 1], stops[i], polygon);
  if (parts.length < 2) return pieces;
  const stretches = (piece: Point[]): number => piece.filter((point) => met.has(point)).length;
  pieces.push(...parts.sort((p, q) => stretches(p) - stretches(q)));
  return pieces;
}

/** Divides the part that has both points on its outline, if the way between them leads through the polygon. */
function split(parts: Point[][], from: Point, to: Point, polygon: readonly Point[]): void {
  const middle = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
  if (relationPointToPolygon(middle, polygon) !== Relation.INSIDE) return;
  const at = parts.findIndex((part) => part.includes(from) && part.includes(to));
  const part = parts[at];
  const [first, last] = [part.indexOf(from), part.indexOf(to)].sort((i, j) => i - j);
  const piece = part.slice(first, last + 1);
  const rest = [part[first], ...part.slice(last), ...part.slice(0, first)];
  if (piece.length > 2 && rest.length > 2) parts.splice(at, 1, piece, rest);
}
