import { component } from '#engine';
import { getDirection } from '#game/module/fight/skill/directions';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

/** A bullet that bounces off the targets that it hits. */
@component('Bullet_HitReflex')
export class Bullet_HitReflex extends Bullet {
  private reflexNum = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.reflexNum = 0;
  }

  override onCollisionEnter(other: FCollider, own: FCollider): boolean {
    if (!super.onCollisionEnter(other, own)) return false;
    const { shootDir, skillCfg } = this.vo;
    if (this.reflexNum >= skillCfg.reflexCount) this.expire();
    getDirection(other.node.position, this.node.position, shootDir);
    this.reflexNum++;
    return true;
  }
}
