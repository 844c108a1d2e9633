import { expect, it } from 'vitest';
import { type Point, Rect, Vec2 } from '#engine';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { Intersection } from '#game/util/collider-system/Intersection';

const at = (x: number, y: number): Point => ({ x, y });
const getCoordinates = (points: readonly Point[]) => points.map(({ x, y }) => [x, y]);
const square = [at(0, 0), at(10, 0), at(10, 10), at(0, 10)];

it('line segments intersect where they meet, and parallel ones never do', () => {
  expect(Intersection.lineLine(at(0, 0), at(5, 0), at(3, 0), at(9, 0))).toBe(false);
  expect(Intersection.lineLine(at(0, 0), at(5, 0), at(5, 0), at(5, 9))).toBe(true);
  expect(Intersection.lineRect(at(2, 2), at(3, 3), new Rect(0, 0, 10, 10))).toBe(false);
  const cross = Intersection.getLineSegmentIntersection(at(0, 0), at(10, 10), at(0, 10), at(10, 0));
  expect(cross).toEqual(new Vec2(5, 5));
  expect(Intersection.getLineSegmentIntersection(at(0, 0), at(1, 1), at(0, 10), at(10, 0))).toBeUndefined();
  expect(Intersection.getPoint(at(0, 0), at(1, 1), at(0, 10), at(1, 9))).toEqual(new Vec2(5, 5));
});

it('a polygon whose outline turns both left and right is concave', () => {
  expect(Intersection.isConcavePolygon(square)).toBe(false);
  expect(Intersection.isConcavePolygon([at(0, 0), at(5, 3), at(10, 0), at(5, 10)])).toBe(true);
});

it('a curve passes through its points, and is straight between points on a line', () => {
  const line = [0, 1, 2, 3].map((x) => at(x, 0));
  expect(Intersection.catmullRomSpline(line, 0.5)).toEqual(at(1.5, 0));
  expect(Intersection.catmullRomSpline(line, 7)).toEqual(at(3, 0));
  const bend = [at(0, 0), at(100, 0), at(100, 100), at(200, 100)];
  expect(Intersection.catmullRomSpline(bend, 1 / 3).x).toBeCloseTo(100);
  expect(Intersection.catmullRomSpline(bend, 0.5).x).toBeCloseTo(100);
  expect(Intersection.catmullRomSpline(bend, 0.4).x).not.toBeCloseTo(100);
});

it('a path is divided into equal steps, even around its corners', () => {
  const steps = (...points: Point[]) => getCoordinates(Intersection.insertPointsAtFixedDistance(points, 40));
  expect(steps(at(0, 0), at(100, 0))).toEqual([
    [40, 0],
    [80, 0],
    [100, 0],
  ]);
  expect(steps(at(0, 0), at(30, 0), at(30, 30))).toEqual([
    [30, 10],
    [30, 30],
  ]);
});

it('creates spiral paths and paths that go back and forth in rows', () => {
  const spiral = Intersection.generateMosquitoCoilPath(0, 1, 100);
  expect([spiral.length, spiral[0], Math.hypot(spiral[359].x, spiral[359].y)]).toEqual([
    360,
    at(0, 0),
    expect.closeTo((100 * 359) / 360),
  ]);
  expect(getCoordinates(Intersection.generateBowPath(100, 50, 3))).toEqual([
    [0, 0],
    [100, 0],
    [100, 50],
    [0, 50],
    [0, 100],
    [100, 100],
    [100, 150],
    [0, 150],
  ]);
});

it('finds the nearest point of a list, and a point at a given distance beside a line', () => {
  expect(Intersection.findClosestIndex(square, at(9, 2))).toBe(1);
  expect(Intersection.findClosestIndex([], at(0, 0))).toBe(-1);
  expect(Intersection.findPerpendicularPoint(at(0, 0), at(10, 0), 7)).toEqual(new Vec2(5, 7));
});

it.each([
  [350, 10, 0],
  [170, -170, 180],
  [-170, 170, -180],
  [0, 180, 90],
  [180, 0, 90],
])('turns from %i to %i degrees in the shorter direction', (from, to, half) => {
  expect(AngleSlerp.slerp(from, to, 0.5)).toBeCloseTo(half);
});
