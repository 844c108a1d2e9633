import { component, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

/** At this speed, the bullet covers 100 degrees of the circle per second. */
const BULLET_SPEED_AT_100_DEGREES_PER_SECOND = 400;
/** Degrees by which the image is turned from the direction of flight towards the centre of the circle. */
const SPRITE_ANGLE_OFFSET_DEGREES = 15;

/** A bullet that circles around its owner. */
@component('CircleBullet')
export class CircleBullet extends BulletBase {
  /** Starting angle on the circle in degrees. */
  cutAngle = 0;
  readonly offset = new Vec2();
  private hundredsOfDegreesTurned = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.cutAngle = this.hundredsOfDegreesTurned = 0;
    this.offset.set(Vec2.ZERO);
  }

  protected override updateMovement(dt: number): void {
    const { node, vo, offset, cutAngle } = this;
    const step = (this.maxSpeed / BULLET_SPEED_AT_100_DEGREES_PER_SECOND) * dt;
    this.hundredsOfDegreesTurned += step;
    const center = vo.ower.bodyPosition.addSelf(offset);
    const target = GameUtil.AngleAndLenToPos(
      cutAngle + 100 * this.hundredsOfDegreesTurned,
      vo.skillCfg.area ?? 0,
    );
    node.position = node.position.lerp(target.addSelf(center), Math.min(1, step));
    if (!this.isRotate) node.angle = GameUtil.GetAngle(node.position, center) + SPRITE_ANGLE_OFFSET_DEGREES;
  }
}
