import { component } from '#engine';
import { getDirection } from '#game/module/fight/skill/directions';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

const TARGET_SEARCH_INTERVAL_SECONDS = 1;
/** `skillMainID` of the skill whose bullets search a larger area for targets. */
const EXTRA_RANGE_SKILL_ID = 1540;
/** Distance that is added to the search radius for the skill `EXTRA_RANGE_SKILL_ID`. */
const ADDITIONAL_SEARCH_RADIUS = 600;
const REFERENCE_FPS = 60;

/**
 * A bullet that turns towards a random nearby target every second. It pushes the targets that it touches along with it.
 * No prefab uses this bullet.
 */
@component('TrackBullet')
export class TrackBullet extends Bullet {
  private secondsSinceTargetSearch = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.secondsSinceTargetSearch = TARGET_SEARCH_INTERVAL_SECONDS;
  }

  protected override updateMovement(dt: number): void {
    this.secondsSinceTargetSearch += dt;
    if (this.secondsSinceTargetSearch >= TARGET_SEARCH_INTERVAL_SECONDS) this.searchForTarget();
    super.updateMovement(dt);
  }

  override onCollisionStay(other: FCollider, _own: FCollider): void {
    const target = this.getValidTarget(other);
    if (!target) return;
    this.setHurt(target);
    const { shootDir, skillCfg } = this.vo;
    const push = (skillCfg.repelDic / 100) * REFERENCE_FPS * this.timeElapse();
    target.setPosition(shootDir.mul(push).addSelf(target.position));
  }

  private searchForTarget(): void {
    this.secondsSinceTargetSearch = 0;
    const { ower, shootDir, skillCfg, belongSkill } = this.vo;
    const targetsInRange = this.game!.LatticeElementMap.seekByPos({
      pos: this.node.position,
      radius:
        skillCfg.dis + (belongSkill.skillMainID === EXTRA_RANGE_SKILL_ID ? ADDITIONAL_SEARCH_RADIUS : 0),
      targetCamp: [ower.atkCamp],
    });
    const target = GameUtil.randomArr(targetsInRange);
    if (target) getDirection(this.node.position, target.position, shootDir);
  }
}
