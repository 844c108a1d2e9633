import type { Point } from '#engine';
import { Intersection } from '#game/util/collider-system/Intersection';

/**
 * One entry of a level's `path`. It contains either the points that a dragon passes, or the parameters of a generated
 * route.
 */
export type Route = Point[] | number[];

export const parseRoutes = (text: string): Route[] => JSON.parse(text);

export const isSpiralRoute = (route: Route): route is number[] => typeof route[0] === 'number';

/**
 * Creates a spiral from the outside to the centre. Parameters: [number of turns, growth per turn, direction]. Direction
 * 1 is counter-clockwise, as seen from the centre.
 */
export const createSpiralRoute = ([turns, growth, direction]: number[]): Point[] =>
  Intersection.generateMosquitoCoilPath(0, turns, growth, direction === 1).reverse();

export const ROUTE_POINT_SPACING = 40;
export const SPLINE_SAMPLE_STEP = 0.001;

/** Creates a smooth route through the points. The result has evenly spaced points and is moved up by `offsetY`. */
export function createSmoothRoute(points: Point[], offsetY: number): Point[] {
  const curve: Point[] = [];
  for (let t = 0; t <= 1; t += SPLINE_SAMPLE_STEP) {
    const { x, y } = Intersection.catmullRomSpline(points, t);
    curve.push({ x: roundHalfAwayFromZero(x), y: roundHalfAwayFromZero(y) + offsetY });
  }
  return Intersection.insertPointsAtFixedDistance(curve, ROUTE_POINT_SPACING);
}

/** Rounds .5 away from zero, so that mirrored routes stay symmetrical. */
const roundHalfAwayFromZero = (value: number): number => Math.sign(value) * Math.round(Math.abs(value));
