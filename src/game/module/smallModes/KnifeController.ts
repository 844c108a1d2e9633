import type { Node } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { Intersection } from '#game/util/collider-system/Intersection';
import { GameUtil } from '#game/util/GameUtil';

const SHOTS = 4;
/** Where no wall ends the line. */
const LONGEST = 2000;

/** Shows where somebody aims, as far as the first wall. Nobody in the lanes has to aim at present. */
export class KnifeController extends GameSeting.CompBase {
  bulletNum = SHOTS;

  constructor(
    readonly ower: OrganismBase,
    /** Stands on the fight's layers, and is as high as the way is long. */
    readonly line: Node,
  ) {
    super();
  }

  /** `angle`: 0 up, counter-clockwise. */
  set aimData({ angle }: { angle: number }) {
    const space = this.line.parent!;
    const from = this.ower.bodyPosition;
    const start = space.toWorld(from);
    const end = space.toWorld(GameUtil.AngleAndLenToPos(angle, LONGEST).addSelf(from));
    let share = 1;
    for (const wall of FColliderManager.instance.colliders) {
      if (!(wall instanceof FPolygonCollider)) continue;
      wall.worldPoints.forEach((corner, i, corners) => {
        const hit = Intersection.getLineSegmentIntersection(start, end, corner, corners.at(i - 1)!);
        if (hit) share = Math.min(share, start.distance(hit) / start.distance(end));
      });
    }
    this.line.setAttribute({ active: true, x: from.x, y: from.y, angle, height: LONGEST * share });
  }
}
