import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { wayTo } from '#game/module/fight/skill/spread';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const SECONDS = 3;
const ROUND_TRIP_SECONDS = 10;
/** So near to its thrower it is caught. */
const CATCH = 200;

/** Flies straight, and comes back when its owner has learned that. */
@component('BoomerangBullet')
export class BoomerangBullet extends Bullet {
  private isBoomerang = false;
  private isCcomeback = false;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.isBoomerang = vo.belongSkill.skillBuff.has(GameatrDefine.isBoomerang);
    this.isCcomeback = false;
    vo.lifeTime = this.isBoomerang ? ROUND_TRIP_SECONDS : SECONDS;
  }

  protected override fly(dt: number): void {
    if (this.isBoomerang) this.comeBack();
    super.fly(dt);
  }

  private comeBack(): void {
    const { ower, startPos, shootDir, belongSkill } = this.vo;
    this.isCcomeback ||= this.position.distance(startPos) > belongSkill.dis;
    if (!this.isCcomeback) return;
    if (!ower.isActive || this.bodyPosition.distance(ower.position) < CATCH) this.expire();
    else wayTo(this.bodyPosition, ower.position, shootDir);
  }
}
