import { component } from '#engine';
import type { Bullet_Path } from '#game/module/fight/Bullet/Bullet_Path';
import { Game } from '#game/module/fight/Game';
import { Intersection } from '#game/util/collider-system/Intersection';
import type { Trigger } from '../TriggerData';
import { Skill_AtkDefault } from './aimed';

const THROW_SPEED = 800;
const ARC_HEIGHT = 200;
const LANDING_DROP_DISTANCE = 50;

/** Throws a stone onto the dragons' path. The stone then rolls along the path towards the dragons. */
@component('Skill_MCDragonFollowPath')
export class Skill_MCDragonFollowPath extends Skill_AtkDefault {
  override fire({ pos }: Trigger): void {
    const path = this.game.dragonPath;
    if (!path?.length) return;
    const reversed = [...path].reverse();
    const startPos = this.launchPoint.clone();
    const control = startPos.add(pos).mulSelf(0.5);
    control.y += ARC_HEIGHT;
    void this.shoot({ startPos }).then((stone) => {
      Game.tween(stone.node)
        .bezierTo(startPos.distance(pos) / THROW_SPEED, control, control, pos)
        .by(0.3, { y: -LANDING_DROP_DISTANCE }, { easing: 'bounceOut' })
        .call(() => (stone as Bullet_Path).set(reversed.slice(Intersection.findClosestIndex(reversed, pos))))
        .start();
    });
  }
}
