import { component } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { wayTo } from '#game/module/fight/skill/spread';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const SEARCH_SECONDS = 1;
/** A family that looks farther around. */
const FAR_SIGHTED = 1540;
const FARTHER = 600;
const PUSHES_PER_SECOND = 60;

/** Turns to somebody near it every second, and pushes along whom it rests on. */
@component('TrackBullet')
export class TrackBullet extends Bullet {
  private sinceSearch = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.sinceSearch = SEARCH_SECONDS;
  }

  protected override fly(dt: number): void {
    this.sinceSearch += dt;
    if (this.sinceSearch >= SEARCH_SECONDS) this.search();
    super.fly(dt);
  }

  override onCollisionStay(other: FCollider, _own: FCollider): void {
    const target = other.comp as OrganismBase | null;
    if (!this.isFoe(target)) return;
    this.setHurt(target);
    const { shootDir, skillCfg } = this.vo;
    const push = (skillCfg.repelDic / 100) * PUSHES_PER_SECOND * this.timeElapse();
    target.setPosition(shootDir.mul(push).addSelf(target.position));
  }

  private search(): void {
    this.sinceSearch = 0;
    const { ower, shootDir, skillCfg, belongSkill } = this.vo;
    const found = this.game!.LatticeElementMap.seekByPos({
      pos: this.node.position,
      radius: skillCfg.dis + (belongSkill.skillMainID === FAR_SIGHTED ? FARTHER : 0),
      targetCamp: [ower.atkCamp],
    });
    const target = GameUtil.randomArr(found);
    if (target) wayTo(this.node.position, target.position, shootDir);
  }
}
