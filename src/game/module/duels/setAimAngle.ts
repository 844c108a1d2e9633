import type { Node, Point } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import { PhysicsPolygonCollider, physicsSimulation } from '#physics';
import { raiseGun } from './raiseGun';

/** Length of the aiming line if there is no wall in its way. */
const MAX_AIMING_LINE_LENGTH = 2000;

/**
 * Points a fighter, including the gun and the aiming line, in a direction. The angle is measured in degrees,
 * counter-clockwise from straight up. Walls with the tag `ignoredTag` don't end the line.
 */
export function setAimAngle(
  fighter: OrganismBase & { line: Node },
  angle: number,
  ignoredTag?: number,
): void {
  const { forwardDirection, line, node } = fighter;
  forwardDirection.set(GameUtil.AngleAndLenToPos(angle));
  fighter.horDir = forwardDirection.x < 0 ? -1 : 1;
  raiseGun(fighter);
  placeAimingLine(line, fighter.bodyPosition.subSelf(node.position), angle, ignoredTag);
}

/** Draws the line from a point to the first wall, where the bullet will disappear or bounce. */
function placeAimingLine(line: Node, from: Point, angle: number, ignoredTag?: number): void {
  const lineParent = line.parent!;
  const start = lineParent.localToWorld(from);
  const direction = GameUtil.AngleAndLenToPos(angle, MAX_AIMING_LINE_LENGTH);
  const end = lineParent.localToWorld({ x: from.x + direction.x, y: from.y + direction.y });
  const wall = physicsSimulation
    .rayCast(start, end)
    .find(({ collider }) => collider instanceof PhysicsPolygonCollider && collider.tag !== ignoredTag);
  line.setAttribute({ active: true, x: from.x, y: from.y, angle });
  line.height = MAX_AIMING_LINE_LENGTH * (wall?.fraction ?? 1);
}
