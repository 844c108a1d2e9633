import { type Point, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/** Angle and power with which a knife is thrown. */
export interface Throw {
  /** Angle in degrees, counter-clockwise from straight up. */
  angle: number;
  /** Strength of the throw, at most `MAX_THROW_POWER`. */
  power: number;
}

export const MAX_THROW_POWER = 200;
const MAX_LAUNCH_SPEED = 40;
/** Amount by which gravity reduces the vertical part of a knife's throw vector per second. */
export const KNIFE_GRAVITY = 980 / 60;

/**
 * Returns the knife's initial direction as a vector whose length is the strength of the throw. The strength doesn't
 * change the knife's speed, only the size of its path. Twice the power results in the same arc at twice the size.
 */
export const getThrowVelocity = ({ angle, power }: Throw, out = new Vec2()): Vec2 =>
  out.set(GameUtil.AngleAndLenToPos(angle, (MAX_LAUNCH_SPEED * power) / MAX_THROW_POWER));

/** Returns the knife's position after the given time, relative to its starting point. */
export function getKnifePosition(aim: Throw, speed: number, seconds: number, out = new Vec2()): Vec2 {
  const { x, y } = getThrowVelocity(aim, out);
  const strength = out.length();
  const verticalSpeed = y - KNIFE_GRAVITY * seconds;
  const horizontalDistance =
    x === 0 ? 0 : x * (Math.asinh(y / Math.abs(x)) - Math.asinh(verticalSpeed / Math.abs(x)));
  return out
    .setVal(horizontalDistance, strength - Math.hypot(x, verticalSpeed))
    .mulSelf(speed / KNIFE_GRAVITY);
}

/**
 * Upper limit when searching for the time at which a knife reaches a point. By then, every knife falls straight down.
 */
const MAX_FLIGHT_SECONDS = 60;
const BISECTION_STEP_COUNT = 40;

/**
 * Returns the power with which a knife thrown at this angle reaches the point. The result is greater than
 * `MAX_THROW_POWER` if the point is out of reach.
 */
export function getThrowPowerForTarget(angle: number, { x, y }: Point, speed: number): number {
  const position = new Vec2();
  let minSeconds = 0;
  let maxSeconds = MAX_FLIGHT_SECONDS;
  for (let i = 0; i < BISECTION_STEP_COUNT; i++) {
    const middleSeconds = (minSeconds + maxSeconds) / 2;
    getKnifePosition({ angle, power: MAX_THROW_POWER }, speed, middleSeconds, position);
    const isAbove = (position.y * x - position.x * y) * Math.sign(x) > 0;
    if (isAbove) minSeconds = middleSeconds;
    else maxSeconds = middleSeconds;
  }
  return (MAX_THROW_POWER * Math.hypot(x, y)) / position.length();
}
