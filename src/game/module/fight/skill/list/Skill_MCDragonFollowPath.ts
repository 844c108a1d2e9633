import { component } from '#engine';
import type { Bullet_Path } from '#game/module/fight/Bullet/Bullet_Path';
import { Game } from '#game/module/fight/Game';
import { Intersection } from '#game/util/collider-system/Intersection';
import type { Trigger } from '../TriggerData';
import { Skill_AtkDefault } from './aimed';

const FLIGHT_SPEED = 800;
const ARC = 200;
const DROP = 50;

/** Throws a stone onto the dragons' way, which it rolls back against them. */
@component('Skill_MCDragonFollowPath')
export class Skill_MCDragonFollowPath extends Skill_AtkDefault {
  override fire({ pos }: Trigger): void {
    const way = this.game.dragonPath;
    if (!way?.length) return;
    const back = [...way].reverse();
    const startPos = this.launchPoint.clone();
    const turn = startPos.add(pos).mulSelf(0.5);
    turn.y += ARC;
    void this.shoot({ startPos }).then((stone) => {
      Game.tween(stone.node)
        .bezierTo(startPos.distance(pos) / FLIGHT_SPEED, turn, turn, pos)
        .by(0.3, { y: -DROP }, { easing: 'bounceOut' })
        .call(() => (stone as Bullet_Path).set(back.slice(Intersection.findClosestIndex(back, pos))))
        .start();
    });
  }
}
