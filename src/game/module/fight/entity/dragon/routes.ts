import type { Point } from '#engine';
import { Intersection } from '#game/util/collider-system/Intersection';

/** One entry of a level's `path`: the points that a dragon passes, or the figures of a generated way. */
export type Route = Point[] | number[];

export const readRoutes = (text: string): Route[] => JSON.parse(text);

export const isGenerated = (route: Route): route is number[] => typeof route[0] === 'number';

/** From the outside inwards: [turns, growth of each, 1 = counter-clockwise as seen from the middle]. */
export const coil = ([turns, growth, direction]: number[]): Point[] =>
  Intersection.generateMosquitoCoilPath(0, turns, growth, direction === 1).reverse();

/** Between two points of the way that a head is given. */
export const STRIDE = 40;
const SAMPLE = 0.001;

/** The way through the points as steps of one length, raised by the field's offset. */
export function layRoute(points: Point[], offsetY: number): Point[] {
  const curve: Point[] = [];
  for (let t = 0; t <= 1; t += SAMPLE) {
    const { x, y } = Intersection.catmullRomSpline(points, t);
    curve.push({ x: whole(x), y: whole(y) + offsetY });
  }
  return Intersection.insertPointsAtFixedDistance(curve, STRIDE);
}

/** Halves go away from zero, so that mirrored ways stay mirrored. */
const whole = (value: number): number => Math.sign(value) * Math.round(Math.abs(value));
