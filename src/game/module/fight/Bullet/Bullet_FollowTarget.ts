import { component, Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

const SEARCH_SECONDS = 1;
/** Nearer than this it keeps its course. */
const NEAR = 100;
/** So fast it grows keener on its target. */
const KEENER = 0.3;
const STEPS_PER_SECOND = 60;
/** Straight away from its target it has no side to turn to: it takes one. */
const ASIDE = 0.2;

/** Seeks a target by itself, and another one after each hit. */
@component('Bullet_FollowTarget')
export class Bullet_FollowTarget extends BulletBase {
  private curTarget: OrganismBase | null = null;
  private readonly curTargetDir = new Vec2();
  private sinceSearch = 0;
  private lastID = 0;
  /** 0 to 1: how much it is drawn to its target. */
  private pull = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.curTarget = null;
    this.curTargetDir.set(Vec2.ZERO);
    this.pull = this.lastID = 0;
    this.sinceSearch = SEARCH_SECONDS;
    this.search(vo.startPos);
  }

  override setHurt(target: OrganismBase): void {
    super.setHurt(target);
    this.search(this.position);
  }

  protected override fly(dt: number): void {
    if (this.curTarget?.isActive) this.steer(this.curTarget, dt);
    else this.search(this.position);
    this.sinceSearch += dt;
    this.faceWay();
    this.advance(dt);
  }

  private search(pos: Vec2): void {
    if (this.sinceSearch < SEARCH_SECONDS) return;
    this.sinceSearch = 0;
    const { ower, atkCamp, skillCfg } = this.vo;
    const world = this.game!;
    const found = world.getTarget({
      target: ower,
      pos,
      radius: skillCfg.dis,
      targetCamp: atkCamp,
      ignoreID: world.monsterMap.size === 1 ? [] : [this.lastID],
    });
    const target = GameUtil.randomArr(found);
    if (!target) return;
    this.curTarget = target;
    this.lastID = target.ID;
    this.pull = 0;
  }

  private steer(target: OrganismBase, dt: number): void {
    const { shootDir } = this.vo;
    const way = target.bodyPosition.subSelf(this.node.position);
    if (way.length() > NEAR) this.curTargetDir.set(way.normalizeSelf());
    this.pull = Math.min(1, this.pull + KEENER * dt);
    const turn = 1 - (1 - this.pull / 2) ** (STEPS_PER_SECOND * dt);
    if (shootDir.dot(this.curTargetDir) < -0.99)
      shootDir.setVal(shootDir.x + ASIDE * shootDir.y, shootDir.y - ASIDE * shootDir.x);
    shootDir.lerpSelf(this.curTargetDir, turn).normalizeSelf();
  }
}
