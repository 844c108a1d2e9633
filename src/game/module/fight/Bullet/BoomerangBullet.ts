import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { directionTo } from '#game/module/fight/skill/directions';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const STRAIGHT_LIFETIME = 3;
const BOOMERANG_LIFETIME = 10;
/** A returning bullet disappears when it is this close to its owner. */
const CATCH_DISTANCE = 200;

/** A bullet that flies straight ahead. It returns to its owner if the skill has the boomerang buff. */
@component('BoomerangBullet')
export class BoomerangBullet extends Bullet {
  private isBoomerang = false;
  private isCcomeback = false;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.isBoomerang = vo.belongSkill.skillBuff.has(GameatrDefine.isBoomerang);
    this.isCcomeback = false;
    vo.lifeTime = this.isBoomerang ? BOOMERANG_LIFETIME : STRAIGHT_LIFETIME;
  }

  protected override updateMovement(dt: number): void {
    if (this.isBoomerang) this.returnToOwner();
    super.updateMovement(dt);
  }

  private returnToOwner(): void {
    const { ower, startPos, shootDir, belongSkill } = this.vo;
    this.isCcomeback ||= this.position.distance(startPos) > belongSkill.dis;
    if (!this.isCcomeback) return;
    if (!ower.isActive || this.bodyPosition.distance(ower.position) < CATCH_DISTANCE) this.expire();
    else directionTo(this.bodyPosition, ower.position, shootDir);
  }
}
