import { component } from '#engine';
import type { Bullet_Path } from '#game/module/fight/Bullet/Bullet_Path';
import { Game } from '#game/module/fight/Game';
import { Intersection } from '#game/util/collider-system/Intersection';
import type { PositionedTrigger } from '../TriggerData';
import { Skill_AtkDefault } from './aimed';

const STONE_THROW_SPEED = 800;
const THROW_ARC_HEIGHT = 200;
const BOUNCE_HEIGHT = 50;

/**
 * Throws a stone onto the dragons' path. The stone then rolls along the path towards the dragons. No table uses this
 * skill.
 */
@component('Skill_MCDragonFollowPath')
export class Skill_MCDragonFollowPath extends Skill_AtkDefault {
  override fire({ pos }: PositionedTrigger): void {
    const path = this.game.dragonPath;
    if (!path?.length) return;
    const reversedPath = [...path].reverse();
    const startPos = this.launchPoint.clone();
    const controlPoint = startPos.add(pos).mulSelf(0.5);
    controlPoint.y += THROW_ARC_HEIGHT;
    void this.shootBullet({ startPos }).then((stone) => {
      Game.tween(stone.node)
        .bezierTo(startPos.distance(pos) / STONE_THROW_SPEED, controlPoint, controlPoint, pos)
        .by(0.3, { y: -BOUNCE_HEIGHT }, { easing: 'bounceOut' })
        .call(() =>
          (stone as Bullet_Path).set(reversedPath.slice(Intersection.findClosestIndex(reversedPath, pos))),
        )
        .start();
    });
  }
}
