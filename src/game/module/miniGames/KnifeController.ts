import type { Node } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { Intersection } from '#game/util/collider-system/Intersection';
import { GameUtil } from '#game/util/GameUtil';

const INITIAL_BULLET_COUNT = 4;
/** Length of the aiming line if there is no wall in its way. */
const MAX_AIMING_LINE_LENGTH = 2000;

/**
 * Displays an aiming line from an entity to the first wall. Currently unused, because `LaneHero` always shoots straight
 * up.
 */
export class KnifeController extends GameSeting.CompBase {
  bulletNum = INITIAL_BULLET_COUNT;

  constructor(
    readonly ower: OrganismBase,
    /** The node of the aiming line. It has to be in one of the fight's layers. Its height is the length of the line. */
    readonly line: Node,
  ) {
    super();
  }

  /** Shows the aiming line. The angle is measured in degrees, counter-clockwise from straight up. */
  set aimData({ angle }: { angle: number }) {
    const lineParent = this.line.parent!;
    const from = this.ower.bodyPosition;
    const start = lineParent.localToWorld(from);
    const end = lineParent.localToWorld(
      GameUtil.AngleAndLenToPos(angle, MAX_AIMING_LINE_LENGTH).addSelf(from),
    );
    let lineRatio = 1;
    for (const wall of FColliderManager.instance.colliders) {
      if (!(wall instanceof FPolygonCollider)) continue;
      wall.worldPoints.forEach((corner, i, corners) => {
        const hit = Intersection.getLineSegmentIntersection(start, end, corner, corners.at(i - 1)!);
        if (hit) lineRatio = Math.min(lineRatio, start.distance(hit) / start.distance(end));
      });
    }
    this.line.setAttribute({
      active: true,
      x: from.x,
      y: from.y,
      angle,
      height: MAX_AIMING_LINE_LENGTH * lineRatio,
    });
  }
}
