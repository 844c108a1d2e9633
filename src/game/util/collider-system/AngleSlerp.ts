import { degreesToRadians, radiansToDegrees } from '../functions/angles';

const FULL_TURN_RADIANS = 2 * Math.PI;

export class AngleSlerp {
  static readonly degToRad = degreesToRadians;
  static readonly radToDeg = radiansToDegrees;

  /**
   * Interpolates between two angles in degrees, in the shorter direction of rotation. The result is between -360 and
   * 360.
   */
  static slerp(from: number, to: number, t: number): number {
    const start = AngleSlerp.degToRad(from);
    let difference = AngleSlerp.degToRad(to) - start;
    while (difference > Math.PI) difference -= FULL_TURN_RADIANS;
    while (difference < -Math.PI) difference += FULL_TURN_RADIANS;
    return AngleSlerp.radToDeg(start + difference * t) % 360;
  }
}
