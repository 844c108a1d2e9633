import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { wayTo } from '#game/module/fight/skill/spread';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';

/** How far it swings out, and how far it flies on beyond its target. */
const SWING = 500;
const BEYOND = 500;
const BEYOND_TIME = 300;

/** Flies to its target in a wide arc, and on. */
@component('ArcBullet')
export class ArcBullet extends BulletBase {
  override init(): void {
    super.init();
    const { startPos: start, targetPos: target } = this.vo;
    const ahead = GameUtil.GetAngle(start, target) + 90;
    const side = target.x > 0 ? 90 : -90;
    const swing = GameUtil.AngleAndLenToPos(ahead + side, SWING + Game.random(-100, 100));
    const turn = start.add(target).mulSelf(0.5).addSelf(swing);
    const end = wayTo(turn, target).mulSelf(BEYOND).addSelf(target);
    // Tweens don't follow the fight's speed, and its life does.
    const pace = this.maxSpeed * this.game!.gameSpeed;
    Game.tween(this.node)
      .bezierTo(start.distance(target) / pace, start, turn, target)
      .to(BEYOND_TIME / pace, { position: end })
      .call(() => this.expire())
      .start();
  }
}
