import { component } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';
import { lay, stretch } from './beam';

const FIRST_HOP_SECONDS = 0.1;

/** What a link of the chain joins. */
interface Link {
  startTarget: OrganismBase;
  endTarget: OrganismBase;
  /** On whom the whole chain hangs. */
  firstTarget: OrganismBase;
  /** Links that may follow. */
  canAnsNum: number;
}

/** A ray that leaps on to the strongest one near its end, again and again. */
@component('Bullet_Laser')
export class Bullet_Laser extends BulletBase {
  private link: Link | null = null;
  private hopTime = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.link = null;
    this.hopTime = FIRST_HOP_SECONDS;
  }

  /** Its time begins now: a long frame before would have used it up. By then it may have gone with its fight. */
  set(link: Link): void {
    if (!this.isActive) return;
    this.link = link;
    this.vo.lifeTime = this.vo.skillCfg.dur;
  }

  protected override fly(dt: number): void {
    const { link, vo, node } = this;
    // A frame may pass before it knows its ends: a short life leaves few of them.
    this.hopTime -= dt;
    if (!link) return;
    const { startTarget, endTarget, firstTarget } = link;
    if (!startTarget.isActive || !endTarget.isActive || !firstTarget.isActive) {
      this.break(link);
      return;
    }
    const start = startTarget.bodyPosition;
    const end = endTarget.bodyPosition;
    node.opacity = 255;
    lay(this, start, end, start.distance(end) / vo.scale);
    if (this.hopTime < 0) this.hop(link);
  }

  override onCollisionStay(other: FCollider, _own: FCollider): void {
    const target = other.comp as OrganismBase | null;
    if (this.isFoe(target)) this.setHurt(target);
  }

  /** The first link ends the cast along with its target. */
  private break({ endTarget, firstTarget }: Link): void {
    const { belongSkill } = this.vo;
    if (endTarget === firstTarget && !firstTarget.isActive) belongSkill.excuteEnd();
    this.link = null;
    this.vo.isForever = false;
    this.expire();
    stretch(this, 0);
  }

  private hop({ endTarget: startTarget, firstTarget, canAnsNum }: Link): void {
    const { belongSkill, skillCfg, atkCamp, bulletPath } = this.vo;
    this.hopTime = skillCfg.dur;
    if (canAnsNum <= 0) return;
    const [first, ...others] = this.game!.LatticeElementMap.seekByPos({
      pos: startTarget.bodyPosition,
      radius: belongSkill.dis,
      targetCamp: atkCamp,
      ignoreID: [startTarget.ID],
    });
    if (!first) return;
    const endTarget = others.reduce((best, other) => (other.curHp > best.curHp ? other : best), first);
    const next = belongSkill.getBulletVo({ lifeTime: skillCfg.dur, startPos: startTarget.bodyPosition });
    // Out of sight until it is laid.
    void this.game!.spawnBullet(bulletPath, next, { opacity: 1 }).then((beam) => {
      (beam as Bullet_Laser).set({ startTarget, endTarget, firstTarget, canAnsNum: canAnsNum - 1 });
    });
  }
}
