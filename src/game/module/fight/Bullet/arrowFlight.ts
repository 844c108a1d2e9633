import { type Point, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/** How a knife is thrown. */
export interface Throw {
  /** Degrees from straight up, counter-clockwise. */
  angle: number;
  /** At most the full one. */
  power: number;
}

export const FULL_POWER = 200;
const STRENGTH = 40;
/** So much of its strength to the sky a knife loses in a second. */
export const FALL = 980 / 60;

/**
 * Its first direction, as long as the throw is strong. A knife is always equally fast: its power only says how slowly its
 * way bends down, so that twice the power makes the same arc twice as large.
 */
export const launch = ({ angle, power }: Throw, out = new Vec2()): Vec2 =>
  out.set(GameUtil.AngleAndLenToPos(angle, (STRENGTH * power) / FULL_POWER));

/** Where the knife is after so many seconds, from where it was thrown. */
export function placeAt(aim: Throw, speed: number, seconds: number, out = new Vec2()): Vec2 {
  const { x, y } = launch(aim, out);
  const strength = out.length();
  const rise = y - FALL * seconds;
  const along = x === 0 ? 0 : x * (Math.asinh(y / Math.abs(x)) - Math.asinh(rise / Math.abs(x)));
  return out.setVal(along, strength - Math.hypot(x, rise)).mulSelf(speed / FALL);
}

/** By then every knife falls straight down. */
const LONGEST = 60;
const STEPS = 40;

/** The power with which a knife thrown at the angle gets there; more than the full one where nobody can. */
export function powerFor(angle: number, { x, y }: Point, speed: number): number {
  const place = new Vec2();
  let from = 0;
  let to = LONGEST;
  for (let i = 0; i < STEPS; i++) {
    const middle = (from + to) / 2;
    placeAt({ angle, power: FULL_POWER }, speed, middle, place);
    const isAbove = (place.y * x - place.x * y) * Math.sign(x) > 0;
    if (isAbove) from = middle;
    else to = middle;
  }
  return (FULL_POWER * Math.hypot(x, y)) / place.length();
}
