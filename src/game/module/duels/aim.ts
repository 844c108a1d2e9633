import type { Node, Point } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import { PhysicsPolygonCollider, simulation } from '#physics';
import { raiseGun } from './raiseGun';

/** Where no wall ends it. */
const LONGEST = 2000;

/** Points a gunman's shots, figure and line along the angle (0 up, counter-clockwise). Walls with the tag don't end it. */
export function pointAt(gunman: OrganismBase & { line: Node }, angle: number, passed?: number): void {
  const { forwardDirection, line, node } = gunman;
  forwardDirection.set(GameUtil.AngleAndLenToPos(angle));
  gunman.horDir = forwardDirection.x < 0 ? -1 : 1;
  raiseGun(gunman);
  layLine(line, gunman.bodyPosition.subSelf(node.position), angle, passed);
}

/** Lays the line from a place to the first wall, which is where the shot will end or rebound. */
function layLine(line: Node, from: Point, angle: number, passed?: number): void {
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
