/*
 * Checks the pure geometry helpers of the collider system: intersections, polygon shape, curves,
 * paths, nearest points and angle interpolation. The tests call static methods with small
 * hand-made figures and compare coordinates, so they need no running game and share nothing but
 * two small helpers and a constant square. Exact results are compared with toEqual, and results
 * that carry rounding errors with toBeCloseTo.
 */
import { expect, it } from 'vitest';
import { type Point, Rect, Vec2 } from '#engine';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { Intersection } from '#game/util/collider-system/Intersection';

const createPoint = (x: number, y: number): Point => ({ x, y });
const toCoordinatePairs = (points: readonly Point[]) => points.map(({ x, y }) => [x, y]);
const square = [createPoint(0, 0), createPoint(10, 0), createPoint(10, 10), createPoint(0, 10)];

it('line segments intersect where they meet, and parallel ones never do', () => {
  expect(
    Intersection.lineLine(createPoint(0, 0), createPoint(5, 0), createPoint(3, 0), createPoint(9, 0)),
  ).toBe(false);
  // Touching at an end point counts as an intersection. The pair above overlaps between x = 3 and
  // x = 5, yet gives false because the segments are parallel.
  expect(
    Intersection.lineLine(createPoint(0, 0), createPoint(5, 0), createPoint(5, 0), createPoint(5, 9)),
  ).toBe(true);
  // A segment wholly inside the rectangle crosses none of its sides, so the result is false: this
  // is a test of the outline, not of containment.
  expect(Intersection.lineRect(createPoint(2, 2), createPoint(3, 3), new Rect(0, 0, 10, 10))).toBe(false);
  const crossing = Intersection.getLineSegmentIntersection(
    createPoint(0, 0),
    createPoint(10, 10),
    createPoint(0, 10),
    createPoint(10, 0),
  );
  expect(crossing).toEqual(new Vec2(5, 5));
  expect(
    Intersection.getLineSegmentIntersection(
      createPoint(0, 0),
      createPoint(1, 1),
      createPoint(0, 10),
      createPoint(10, 0),
    ),
  ).toBeUndefined();
  // Here the two points of each pair define an endless line. The lines meet at (5, 5), far beyond
  // the given points, where the segment version above would return undefined.
  expect(
    Intersection.getPoint(createPoint(0, 0), createPoint(1, 1), createPoint(0, 10), createPoint(1, 9)),
  ).toEqual(new Vec2(5, 5));
});

it('a polygon whose outline turns both left and right is concave', () => {
  expect(Intersection.isConcavePolygon(square)).toBe(false);
  expect(
    Intersection.isConcavePolygon([
      createPoint(0, 0),
      createPoint(5, 3),
      createPoint(10, 0),
      createPoint(5, 10),
    ]),
  ).toBe(true);
});

it('a curve passes through its points, and is straight between points on a line', () => {
  const line = [0, 1, 2, 3].map((x) => createPoint(x, 0));
  expect(Intersection.catmullRomSpline(line, 0.5)).toEqual(createPoint(1.5, 0));
  // A position above 1 stops at the last point instead of extrapolating.
  expect(Intersection.catmullRomSpline(line, 7)).toEqual(createPoint(3, 0));
  const zigzag = [createPoint(0, 0), createPoint(100, 0), createPoint(100, 100), createPoint(200, 100)];
  // Four points form three spans, so 1/3 is exactly the second point and 0.5 the middle of the
  // vertical span, where symmetry puts x back at 100. At 0.4 the curve bulges away from the
  // straight line.
  expect(Intersection.catmullRomSpline(zigzag, 1 / 3).x).toBeCloseTo(100);
  expect(Intersection.catmullRomSpline(zigzag, 0.5).x).toBeCloseTo(100);
  expect(Intersection.catmullRomSpline(zigzag, 0.4).x).not.toBeCloseTo(100);
});

it('a path is divided into equal steps, even around its corners', () => {
  const getStepCoordinates = (...points: Point[]) =>
    toCoordinatePairs(Intersection.insertPointsAtFixedDistance(points, 40));
  expect(getStepCoordinates(createPoint(0, 0), createPoint(100, 0))).toEqual([
    [40, 0],
    [80, 0],
    [100, 0],
  ]);
  // The distance is carried around the corner: 30 units on the first side plus 10 on the second
  // make one step of 40. The remaining 20 units are shorter than a step, so the end point closes
  // the path.
  expect(getStepCoordinates(createPoint(0, 0), createPoint(30, 0), createPoint(30, 30))).toEqual([
    [30, 10],
    [30, 30],
  ]);
});

it('creates spiral paths and paths that go back and forth in rows', () => {
  // The radius grows evenly over 360 points from 0, so the last point is one step short of the
  // full radius: 100 * 359 / 360, about 99.7.
  const spiral = Intersection.generateMosquitoCoilPath(0, 1, 100);
  expect([spiral.length, spiral[0], Math.hypot(spiral[359].x, spiral[359].y)]).toEqual([
    360,
    createPoint(0, 0),
    expect.closeTo((100 * 359) / 360),
  ]);
  expect(toCoordinatePairs(Intersection.generateBowPath(100, 50, 3))).toEqual([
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
  expect(Intersection.findClosestIndex(square, createPoint(9, 2))).toBe(1);
  expect(Intersection.findClosestIndex([], createPoint(0, 0))).toBe(-1);
  expect(Intersection.findPerpendicularPoint(createPoint(0, 0), createPoint(10, 0), 7)).toEqual(
    new Vec2(5, 7),
  );
});

// The results are compared as plain numbers, so 180 and -180 differ although they are the same
// direction. At a difference of exactly 180 degrees, both orders must pass through 90.
it.each([
  [350, 10, 0],
  [170, -170, 180],
  [-170, 170, -180],
  [0, 180, 90],
  [180, 0, 90],
])('turns from %i to %i degrees in the shorter direction', (from, to, halfway) => {
  expect(AngleSlerp.slerp(from, to, 0.5)).toBeCloseTo(halfway);
});
