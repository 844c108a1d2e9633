import { describe, expect, it } from 'vitest';
import type { Point } from '#engine';
import {
  calcArea,
  getMassCenter2,
  lineCrossPoint,
  lineCutPolygon,
  Meeting,
  Relation,
  relationPointToPolygon,
} from '#game/module/ModeMaterial/honey/polygons';

const points = (text: string): Point[] =>
  text.split(' ').map((pair) => {
    const [x, y] = pair.split(',').map(Number);
    return { x, y };
  });

const SQUARE = '0,0 10,0 10,10 0,10';
const DIAMOND = '0,-10 10,0 0,10 -10,0';
/** Two arms point up. */
const FORK = '0,0 30,0 30,30 20,30 20,10 10,10 10,30 0,30';

describe('a cut', () => {
  it('parts the outline where it crosses', () => {
    const [from, to] = points('5,-5 5,15');
    const pieces = lineCutPolygon(from, to, points(SQUARE), []);
    expect(pieces).toEqual([points('5,0 10,0 10,10 5,10'), points('5,0 5,10 0,10 0,0')]);
  });

  it.each([
    ['misses', '15,-5 15,15', SQUARE, []],
    ['ends within', '5,-5 5,5', SQUARE, []],
    ['begins within', '5,5 5,15', SQUARE, []],
    ['touches a corner', '5,15 15,5', SQUARE, []],
    ['runs along an edge', '10,-5 10,15', SQUARE, []],
    ['leads through two corners', '-5,-5 15,15', SQUARE, [50, 50]],
    ['meets the corner where the outline closes', '-5,-10 10,20', SQUARE, [75, 25]],
    ['crosses both arms: what holds them comes last', '-5,20 35,20', FORK, [100, 100, 500]],
    ['ends between the arms', '-5,20 15,20', FORK, [100, 600]],
    ['touches the inner corners', '-5,10 35,10', FORK, [200, 200, 300]],
  ])('%s', (_name, way, polygon, areas) => {
    const [from, to] = points(way);
    expect(lineCutPolygon(from, to, points(polygon), []).map(calcArea)).toEqual(areas);
  });

  it('leaves all of the area, however often and wherever it leads', () => {
    let seed = 7;
    const random = (): number => {
      seed = (seed * 48271) % 0x7fffffff;
      return seed / 0x7fffffff;
    };
    for (let game = 0; game < 300; game++) {
      let polygon = points(game % 2 ? FORK : DIAMOND);
      for (let n = 0; n < 12; n++) {
        // Whole numbers meet corners and edges often.
        const place = () => ({ x: Math.round(random() * 50 - 15), y: Math.round(random() * 50 - 15) });
        const pieces = lineCutPolygon(place(), place(), polygon, []);
        if (pieces.length === 0) continue;
        const areas = pieces.map(calcArea);
        expect(areas.reduce((sum, area) => sum + area)).toBeCloseTo(calcArea(polygon), 6);
        polygon = pieces[areas.indexOf(Math.max(...areas))];
        expect(polygon.length).toBeGreaterThan(2);
      }
    }
  });
});

it.each([
  ['inside', '5,5', SQUARE, Relation.INSIDE],
  ['outside', '15,5', SQUARE, Relation.OUTSIDE],
  ['on an edge', '10,5', SQUARE, Relation.ON_EDGE],
  ['on a level edge', '5,10', SQUARE, Relation.ON_EDGE],
  ['on a corner', '10,10', SQUARE, Relation.ON_CORNER],
  ['inside, level with a corner', '0,0', DIAMOND, Relation.INSIDE],
  ['outside, level with a corner', '-20,0', DIAMOND, Relation.OUTSIDE],
  ['outside, level with the highest corner', '-5,10', DIAMOND, Relation.OUTSIDE],
  ['between the arms, level with an edge', '15,30', FORK, Relation.OUTSIDE],
])('tells that a point is %s', (_name, point, polygon, relation) => {
  expect(relationPointToPolygon(points(point)[0], points(polygon))).toBe(relation);
});

it('tells how a cut meets an edge', () => {
  const meet = (way: string) => {
    const [a, b, c, d] = points(way);
    return lineCrossPoint(a, b, c, d);
  };
  expect(meet('2,-5 2,5 -5,1 5,1')).toEqual({ kind: Meeting.CROSSING, point: { x: 2, y: 1 } });
  expect(meet('0,-5 0,5 0,0 5,0')).toEqual({ kind: Meeting.END, point: { x: 0, y: 0 } });
  expect(meet('0,0 0,5 -5,0 5,0')).toEqual({ kind: Meeting.END, point: { x: 0, y: 0 } });
  expect(meet('0,1 0,5 -5,0 5,0')).toEqual({ kind: Meeting.NONE });
});

it('measures area and middle, whichever way round the outline runs', () => {
  const square = points(SQUARE);
  expect([calcArea(square), calcArea(square.reverse())]).toEqual([100, 100]);
  expect(getMassCenter2(square)).toEqual({ x: 5, y: 5 });
});
