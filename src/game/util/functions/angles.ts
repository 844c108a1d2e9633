import { type Point, Vec2 } from '#engine';

const RADIANS_PER_DEGREE = Math.PI / 180;

export const AngleToRadinas = (degrees: number): number => degrees * RADIANS_PER_DEGREE;
export const degreesToRadians = AngleToRadinas;
export const RadinasToAngle = (radians: number): number => radians / RADIANS_PER_DEGREE;
export const radiansToDegrees = RadinasToAngle;

/**
 * Returns the direction from the origin to the point in whole degrees from 0 to 359. 0 is to the right, and angles
 * increase counter-clockwise.
 */
export const GetAngle = (point: Point, origin: Point = Vec2.ZERO): number =>
  Math.round(RadinasToAngle(Math.atan2(point.y - origin.y, point.x - origin.x)) + 360) % 360;

export const GeAngletDir = (degrees: number): Vec2 =>
  new Vec2(Math.cos(degrees * RADIANS_PER_DEGREE), Math.sin(degrees * RADIANS_PER_DEGREE));

const reusedVector = new Vec2();

/**
 * Returns a vector of the given length. 0 degrees is upwards, and angles increase counter-clockwise. The returned
 * vector is reused, so copy it to keep it.
 */
export const AngleAndLenToPos = (degrees: number, length = 1): Vec2 =>
  reusedVector.setVal(
    -Math.sin(degrees * RADIANS_PER_DEGREE) * length,
    Math.cos(degrees * RADIANS_PER_DEGREE) * length,
  );

export const Vec2Perp = (out: Vec2, v: Point): Vec2 => out.setVal(-v.y, v.x);

export const Vec2Sign = (a: Point, b: Point): number => (a.y * b.x > a.x * b.y ? -1 : 1);

/**
 * Shortens the vector in place if it is longer than `max`. If `max` is 0 or less, a new zero vector is returned
 * instead.
 */
export function Vec2Truncate(v: Vec2, max: number): Vec2 {
  if (max <= 0) return new Vec2();
  const length = v.length();
  return length > max ? v.mulSelf(max / length) : v;
}

export function getDistance(a: Point, b: Point): number {
  const x = a.x - b.x;
  const y = a.y - b.y;
  return Math.sqrt(x * x + y * y);
}
