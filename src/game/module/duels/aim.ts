import type { Node, Point } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { PhysicsPolygonCollider, simulation } from '#physics';

/** Where no wall ends it. */
const LONGEST = 2000;

/**
 * Lays the line from a place along the angle (0 up, counter-clockwise) to the first wall, which is where the shot will
 * end or rebound. Walls with the tag are passed.
 */
export function layLine(line: Node, from: Point, angle: number, passed?: number): void {
  const space = line.parent!;
  const start = space.toWorld(from);
  const way = GameUtil.AngleAndLenToPos(angle, LONGEST);
  const end = space.toWorld({ x: from.x + way.x, y: from.y + way.y });
  const wall = simulation
    .rayCast(start, end)
    .find(({ collider }) => collider instanceof PhysicsPolygonCollider && collider.tag !== passed);
  line.setAttribute({ active: true, x: from.x, y: from.y, angle });
  line.height = LONGEST * (wall?.fraction ?? 1);
}
