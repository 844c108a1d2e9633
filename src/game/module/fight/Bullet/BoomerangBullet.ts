import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { getDirection } from '#game/module/fight/skill/directions';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const STRAIGHT_BULLET_LIFETIME_SECONDS = 3;
const BOOMERANG_LIFETIME_SECONDS = 10;
/** A returning bullet disappears when it is this close to its owner. */
const BOOMERANG_CATCH_DISTANCE = 200;

/** A bullet that flies straight ahead. It returns to its owner if the skill has the boomerang buff. */
@component('BoomerangBullet')
export class BoomerangBullet extends Bullet {
  private isBoomerang = false;
  private isCcomeback = false;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.isBoomerang = vo.belongSkill.skillBuff.has(GameatrDefine.isBoomerang);
    this.isCcomeback = false;
    vo.lifeTime = this.isBoomerang ? BOOMERANG_LIFETIME_SECONDS : STRAIGHT_BULLET_LIFETIME_SECONDS;
  }

  protected override updateMovement(dt: number): void {
    if (this.isBoomerang) this.updateReturnFlight();
    super.updateMovement(dt);
  }

  private updateReturnFlight(): void {
    const { ower, startPos, shootDir, belongSkill } = this.vo;
    this.isCcomeback ||= this.position.distance(startPos) > belongSkill.dis;
    if (!this.isCcomeback) return;
    if (!ower.isActive || this.bodyPosition.distance(ower.position) < BOOMERANG_CATCH_DISTANCE) this.expire();
    else getDirection(this.bodyPosition, ower.position, shootDir);
  }
}
