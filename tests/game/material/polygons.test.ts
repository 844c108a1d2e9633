/*
 * Checks the geometry for cutting polygons: splitting an outline along a line, locating a point,
 * intersecting two segments, and calculating area and centre. Polygons are written as short
 * strings, which one helper turns into points. Fixed cases cover corners and edges, and a long
 * series of pseudorandom cuts checks that no area gets lost.
 */
import { describe, expect, it } from 'vitest';
import type { Point } from '#engine';
import {
  calcArea,
  getMassCenter2,
  IntersectionType,
  lineCrossPoint,
  lineCutPolygon,
  PointLocation,
  relationPointToPolygon,
} from '#game/module/ModeMaterial/honey/polygons';

const parsePoints = (text: string): Point[] =>
  text.split(' ').map((pair) => {
    const [x, y] = pair.split(',').map(Number);
    return { x, y };
  });

const SQUARE_CORNERS = '0,0 10,0 10,10 0,10';
const DIAMOND_CORNERS = '0,-10 10,0 0,10 -10,0';
/** A U-shaped polygon. Its two arms point up. */
const FORK_CORNERS = '0,0 30,0 30,30 20,30 20,10 10,10 10,30 0,30';

describe('a cut through a polygon', () => {
  it('splits the outline at the points where it crosses the outline', () => {
    const [from, to] = parsePoints('5,-5 5,15');
    const pieces = lineCutPolygon(from, to, parsePoints(SQUARE_CORNERS), []);
    // Both pieces start at the first crossing, 5,0. The comparison also fixes the order of the
    // pieces and of their points.
    expect(pieces).toEqual([parsePoints('5,0 10,0 10,10 5,10'), parsePoints('5,0 5,10 0,10 0,0')]);
  });

  it.each([
    ['misses', '15,-5 15,15', SQUARE_CORNERS, []],
    ['ends inside', '5,-5 5,5', SQUARE_CORNERS, []],
    ['starts inside', '5,5 5,15', SQUARE_CORNERS, []],
    ['touches a corner', '5,15 15,5', SQUARE_CORNERS, []],
    ['runs along an edge', '10,-5 10,15', SQUARE_CORNERS, []],
    ['goes through two corners', '-5,-5 15,15', SQUARE_CORNERS, [50, 50]],
    ['meets the corner where the outline closes', '-5,-10 10,20', SQUARE_CORNERS, [75, 25]],
    [
      'crosses both arms of a fork, with the part that connects them last',
      '-5,20 35,20',
      FORK_CORNERS,
      [100, 100, 500],
    ],
    ['ends between the arms of a fork', '-5,20 15,20', FORK_CORNERS, [100, 600]],
    ['touches the inner corners of a fork', '-5,10 35,10', FORK_CORNERS, [200, 200, 300]],
  ])('results in the expected parts if it %s', (_name, cutLine, polygon, areas) => {
    // The areas are compared in order, so the order of the pieces matters too. The whole fork has
    // an area of 30 * 30 - 10 * 20 = 700, which is the sum in each case that cuts it.
    const [from, to] = parsePoints(cutLine);
    expect(lineCutPolygon(from, to, parsePoints(polygon), []).map(calcArea)).toEqual(areas);
  });

  it('preserves the total area, no matter how often and where the polygon is cut', () => {
    let seed = 7;
    const random = (): number => {
      // The fixed seed makes each run repeat the same cuts, so a failure can be reproduced. The
      // product stays far below 2^53 and is therefore exact.
      seed = (seed * 48271) % 0x7fffffff;
      return seed / 0x7fffffff;
    };
    for (let round = 0; round < 300; round++) {
      let polygon = parsePoints(round % 2 ? FORK_CORNERS : DIAMOND_CORNERS);
      for (let n = 0; n < 12; n++) {
        // Cuts between integer coordinates often hit corners or run along edges.
        const randomPoint = () => ({ x: Math.round(random() * 50 - 15), y: Math.round(random() * 50 - 15) });
        // The coordinates range from -15 to 35 and the polygons from -10 to 30, so a cut can also
        // start, end or pass outside.
        const pieces = lineCutPolygon(randomPoint(), randomPoint(), polygon, []);
        // No pieces means that the line didn't divide the polygon, so the next cut is tried on the
        // same one.
        if (pieces.length === 0) continue;
        const areas = pieces.map(calcArea);
        expect(areas.reduce((sum, area) => sum + area)).toBeCloseTo(calcArea(polygon), 6);
        // Continuing with the largest piece keeps enough area for the remaining cuts, while its
        // outline becomes more irregular.
        polygon = pieces[areas.indexOf(Math.max(...areas))];
        expect(polygon.length).toBeGreaterThan(2);
      }
    }
  });
});

// Points at the height of a corner are the hard cases for counting crossings along a horizontal
// ray, because two edges share the corner. From -20,0 such a ray meets two corners of the diamond,
// and at -5,10 it touches just the top.
it.each([
  ['inside', '5,5', SQUARE_CORNERS, PointLocation.INSIDE],
  ['outside', '15,5', SQUARE_CORNERS, PointLocation.OUTSIDE],
  ['on an edge', '10,5', SQUARE_CORNERS, PointLocation.ON_EDGE],
  ['on a horizontal edge', '5,10', SQUARE_CORNERS, PointLocation.ON_EDGE],
  ['on a corner', '10,10', SQUARE_CORNERS, PointLocation.ON_CORNER],
  ['inside, at the height of a corner', '0,0', DIAMOND_CORNERS, PointLocation.INSIDE],
  ['outside, at the height of a corner', '-20,0', DIAMOND_CORNERS, PointLocation.OUTSIDE],
  ['outside, at the height of the highest corner', '-5,10', DIAMOND_CORNERS, PointLocation.OUTSIDE],
  ['between the arms of a fork, at the height of an edge', '15,30', FORK_CORNERS, PointLocation.OUTSIDE],
])('recognises that a point is %s', (_name, point, polygon, relation) => {
  expect(relationPointToPolygon(parsePoints(point)[0], parsePoints(polygon))).toBe(relation);
});

it('recognises whether a cut crosses an edge, ends on it or misses it', () => {
  const getIntersection = (cutLine: string) => {
    // The first two points are the cut and the last two are the edge.
    const [a, b, c, d] = parsePoints(cutLine);
    return lineCrossPoint(a, b, c, d);
  };
  expect(getIntersection('2,-5 2,5 -5,1 5,1')).toEqual({
    type: IntersectionType.CROSSING,
    point: { x: 2, y: 1 },
  });
  expect(getIntersection('0,-5 0,5 0,0 5,0')).toEqual({ type: IntersectionType.END, point: { x: 0, y: 0 } });
  // Here the cut starts in the middle of the edge, whereas above it passes through an end of the
  // edge. Both count as END, not as CROSSING.
  expect(getIntersection('0,0 0,5 -5,0 5,0')).toEqual({ type: IntersectionType.END, point: { x: 0, y: 0 } });
  expect(getIntersection('0,1 0,5 -5,0 5,0')).toEqual({ type: IntersectionType.NONE });
});

it('calculates the area and the centre of a polygon, whichever direction its outline has', () => {
  const square = parsePoints(SQUARE_CORNERS);
  // reverse() changes the array itself, so the centre below is calculated from the clockwise
  // outline.
  expect([calcArea(square), calcArea(square.reverse())]).toEqual([100, 100]);
  expect(getMassCenter2(square)).toEqual({ x: 5, y: 5 });
});
