import { type Point, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';

/** Directions of so many shots, so many degrees apart, around one direction. */
export function fan(direction: Vec2, count: number, degrees: number): Vec2[] {
  if (count === 1) return [direction.normalizeSelf()];
  const first = GameUtil.GetAngle(direction) - (degrees * (count - 1)) / 2;
  return Array.from({ length: count }, (_, k) => GameUtil.GeAngletDir(first + degrees * k));
}

/** Angles that lie apart, all around. */
const APART = [0, 30, 50, 80, 120, 160, 200, 240, 290, 330];

/** So many of them, turned by chance. */
export function scatter(count: number): number[] {
  const turn = Game.random(1, 360);
  return GameUtil.getRandomInArray(APART, count).map((angle) => angle + turn);
}

/** So many places anywhere between two distances from the middle. */
export const placesAround = (middle: Point, count: number, nearest: number, farthest: number): Vec2[] =>
  Array.from({ length: count }, () =>
    GameUtil.AngleAndLenToPos(Game.random(0, 360), Game.random(nearest, farthest)).add(middle),
  );

/** The unit vector from one place to another. */
export const wayTo = (from: Point, to: Point, out = new Vec2()): Vec2 =>
  out.setVal(to.x - from.x, to.y - from.y).normalizeSelf();

/** The node angle that points its up axis that way. */
export const angleOf = ({ x, y }: Point): number => (Math.atan2(-x, y) * 180) / Math.PI;
export const angleTo = (from: Point, to: Point): number => angleOf({ x: to.x - from.x, y: to.y - from.y });
