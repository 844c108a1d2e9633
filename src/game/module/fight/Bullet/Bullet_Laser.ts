import { component } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { findEntityWithMostHp } from '#game/module/fight/skill/targets';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';
import { placeBeam, setBeamLength } from './beam';

const FIRST_JUMP_DELAY_SECONDS = 0.1;

/** One link in a chain of rays. */
interface LaserLink {
  startTarget: OrganismBase;
  endTarget: OrganismBase;
  /** The first target of the chain. All links break when this target dies. */
  firstTarget: OrganismBase;
  /** Number of links that can still be added after this link. */
  canAnsNum: number;
}

/** A ray that jumps from target to target. The next target is always the nearby entity with the most hit points. */
@component('Bullet_Laser')
export class Bullet_Laser extends BulletBase {
  private laserLink: LaserLink | null = null;
  private secondsUntilNextTarget = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.laserLink = null;
    this.secondsUntilNextTarget = FIRST_JUMP_DELAY_SECONDS;
  }

  /**
   * Connects the ray to its targets. Does nothing if the ray was removed in the meantime because the fight ended.
   *
   * The ray's lifetime starts here. Otherwise, a long frame could end the ray before it becomes visible.
   */
  set(link: LaserLink): void {
    if (!this.isActive) return;
    this.laserLink = link;
    this.vo.lifeTime = this.vo.skillCfg.dur;
  }

  protected override updateMovement(dt: number): void {
    const { laserLink, vo, node } = this;
    // Count down even before the ray is connected to its targets. Otherwise, a short-lived ray could end before it
    // jumps to the next target.
    this.secondsUntilNextTarget -= dt;
    if (!laserLink) return;
    const { startTarget, endTarget, firstTarget } = laserLink;
    if (!startTarget.isActive || !endTarget.isActive || !firstTarget.isActive) {
      this.breakLink(laserLink);
      return;
    }
    const start = startTarget.bodyPosition;
    const end = endTarget.bodyPosition;
    node.opacity = 255;
    placeBeam(this, start, end, start.distance(end) / vo.scale);
    if (this.secondsUntilNextTarget < 0) this.jumpToNextTarget(laserLink);
  }

  override onCollisionStay(other: FCollider, _own: FCollider): void {
    const target = this.getValidTarget(other);
    if (target) this.setHurt(target);
  }

  /** Removes this ray from the chain. Also ends the cast if this is the first ray and its target has died. */
  private breakLink({ endTarget, firstTarget }: LaserLink): void {
    const { belongSkill } = this.vo;
    if (endTarget === firstTarget && !firstTarget.isActive) belongSkill.excuteEnd();
    this.laserLink = null;
    this.vo.isForever = false;
    this.expire();
    setBeamLength(this, 0);
  }

  private jumpToNextTarget({ endTarget: startTarget, firstTarget, canAnsNum }: LaserLink): void {
    const { belongSkill, skillCfg, atkCamp, bulletPath } = this.vo;
    this.secondsUntilNextTarget = skillCfg.dur;
    if (canAnsNum <= 0) return;
    const endTarget = findEntityWithMostHp(
      this.game!.LatticeElementMap.seekByPos({
        pos: startTarget.bodyPosition,
        radius: belongSkill.dis,
        targetCamp: atkCamp,
        ignoreID: [startTarget.ID],
      }),
    );
    if (!endTarget) return;
    const next = belongSkill.getBulletVo({ lifeTime: skillCfg.dur, startPos: startTarget.bodyPosition });
    // Make the new ray almost invisible until it is connected to its targets.
    void this.game!.spawnBullet(bulletPath, next, { opacity: 1 }).then((beam) => {
      (beam as Bullet_Laser).set({ startTarget, endTarget, firstTarget, canAnsNum: canAnsNum - 1 });
    });
  }
}
