import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { getDirection } from '#game/module/fight/skill/directions';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';

/** How far the path curves to the side. */
const SIDEWAYS_CURVE_DISTANCE = 500;
/** How far the bullet flies past its target. */
const OVERSHOOT_DISTANCE = 500;
const OVERSHOOT_SECONDS_AT_SPEED_1 = 300;

/** A bullet that flies to its target in a wide arc and continues past it. */
@component('ArcBullet')
export class ArcBullet extends BulletBase {
  override init(): void {
    super.init();
    const { startPos: start, targetPos: target } = this.vo;
    const flightAngle = GameUtil.GetAngle(start, target) + 90;
    const sideAngle = target.x > 0 ? 90 : -90;
    const offset = GameUtil.AngleAndLenToPos(
      flightAngle + sideAngle,
      SIDEWAYS_CURVE_DISTANCE + Game.random(-100, 100),
    );
    const controlPoint = start.add(target).mulSelf(0.5).addSelf(offset);
    const end = getDirection(controlPoint, target).mulSelf(OVERSHOOT_DISTANCE).addSelf(target);
    // Multiply by the game speed, because tweens ignore it. The bullet's lifetime already takes it into account.
    const speed = this.maxSpeed * this.game!.gameSpeed;
    const flyPastTarget = (): void => {
      Game.tween(this.node)
        .to(OVERSHOOT_SECONDS_AT_SPEED_1 / speed, { position: end })
        .call(() => this.expire())
        .start();
    };
    Game.tween(this.node)
      .bezierTo(start.distance(target) / speed, start, controlPoint, target)
      // Stay at the target until the next frame. Otherwise, the bullet would skip it at low frame rates.
      .call(() => this.delayByGame(flyPastTarget))
      .start();
  }
}
