import { type Point, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';

/** Returns `count` directions in a fan around the given direction. `degrees` is the angle between two neighbours. */
export function getFanDirections(direction: Vec2, count: number, degrees: number): Vec2[] {
  if (count === 1) return [direction.normalizeSelf()];
  const first = GameUtil.GetAngle(direction) - (degrees * (count - 1)) / 2;
  return Array.from({ length: count }, (_, k) => GameUtil.GeAngletDir(first + degrees * k));
}

/** Angles in degrees, distributed around the circle with enough space between them. */
const WELL_SPACED_ANGLES = [0, 30, 50, 80, 120, 160, 200, 240, 290, 330];

/** Returns random entries of `WELL_SPACED_ANGLES`, all rotated by the same random amount. */
export function getSpacedRandomAngles(count: number): number[] {
  const rotation = Game.random(1, 360);
  return GameUtil.getRandomInArray(WELL_SPACED_ANGLES, count).map((angle) => angle + rotation);
}

/** Returns random positions around the centre, at a distance between `nearest` and `farthest`. */
export const getRandomPositionsAround = (
  center: Point,
  count: number,
  nearest: number,
  farthest: number,
): Vec2[] =>
  Array.from({ length: count }, () =>
    GameUtil.AngleAndLenToPos(Game.random(0, 360), Game.random(nearest, farthest)).add(center),
  );

/** Returns the unit vector that points from one position to the other. */
export const getDirection = (from: Point, to: Point, out = new Vec2()): Vec2 =>
  out.setVal(to.x - from.x, to.y - from.y).normalizeSelf();

/** Returns the angle in degrees at which a node's up axis points in this direction. */
export const getRotationForDirection = ({ x, y }: Point): number => (Math.atan2(-x, y) * 180) / Math.PI;
export const getRotationTowards = (from: Point, to: Point): number =>
  getRotationForDirection({ x: to.x - from.x, y: to.y - from.y });
