import { component, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

/** Speed at which it goes around at 100 degrees a second. */
const PACE = 400;
/** Its art leans a little out of the circle. */
const LEAN = 15;

/** Circles around its owner. */
@component('CircleBullet')
export class CircleBullet extends BulletBase {
  /** Where on the circle it began, in degrees. */
  cutAngle = 0;
  readonly offset = new Vec2();
  private phase = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.cutAngle = this.phase = 0;
    this.offset.set(Vec2.ZERO);
  }

  protected override fly(dt: number): void {
    const { node, vo, offset, cutAngle } = this;
    const step = (this.maxSpeed / PACE) * dt;
    this.phase += step;
    const centre = vo.ower.bodyPosition.addSelf(offset);
    const goal = GameUtil.AngleAndLenToPos(cutAngle + 100 * this.phase, vo.skillCfg.area ?? 0);
    node.position = node.position.lerp(goal.addSelf(centre), Math.min(1, step));
    if (!this.isRotate) node.angle = GameUtil.GetAngle(node.position, centre) + LEAN;
  }
}
