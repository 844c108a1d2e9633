const DEGREE = Math.PI / 180;
const TURN = 2 * Math.PI;

export class AngleSlerp {
  static degToRad(degrees: number): number {
    return degrees * DEGREE;
  }

  static radToDeg(radians: number): number {
    return radians / DEGREE;
  }

  /** The short way round from one direction to another, in degrees between -360 and 360. */
  static slerp(from: number, to: number, t: number): number {
    const start = AngleSlerp.degToRad(from);
    let way = AngleSlerp.degToRad(to) - start;
    while (way > Math.PI) way -= TURN;
    while (way < -Math.PI) way += TURN;
    return AngleSlerp.radToDeg(start + way * t) % 360;
  }
}
