import { component, Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

const TARGET_SEARCH_INTERVAL_SECONDS = 1;
/** If the bullet is closer to its target than this, it keeps its course. */
const MIN_TARGET_DISTANCE_FOR_STEERING = 100;
/** Increase of `homingStrength` per second. */
const HOMING_STRENGTH_GAIN_PER_SECOND = 0.3;
const REFERENCE_FPS = 60;
/**
 * Sideways push for a bullet that flies directly away from its target. Without it, the bullet would never start to
 * turn.
 */
const SIDEWAYS_PUSH_RATIO = 0.2;

/** A homing bullet that finds its own target and looks for another target after each hit. */
@component('Bullet_FollowTarget')
export class Bullet_FollowTarget extends BulletBase {
  private curTarget: OrganismBase | null = null;
  private readonly curTargetDir = new Vec2();
  private secondsSinceTargetSearch = 0;
  private lastTargetID = 0;
  /** How strongly the bullet turns towards its target, from 0 to 1. */
  private homingStrength = 0;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.curTarget = null;
    this.curTargetDir.set(Vec2.ZERO);
    this.homingStrength = this.lastTargetID = 0;
    this.secondsSinceTargetSearch = TARGET_SEARCH_INTERVAL_SECONDS;
    this.searchForTarget(vo.startPos);
  }

  override setHurt(target: OrganismBase): void {
    super.setHurt(target);
    this.searchForTarget(this.position);
  }

  protected override updateMovement(dt: number): void {
    const { curTarget, lastTargetID } = this;
    // Check the ID, because the pool may already be reusing the target as an enemy that isn't on the field yet.
    if (curTarget?.isActive && curTarget.ID === lastTargetID) this.steerTowards(curTarget, dt);
    else this.searchForTarget(this.position);
    this.secondsSinceTargetSearch += dt;
    this.faceFlightDirection();
    this.moveForward(dt);
  }

  private searchForTarget(pos: Vec2): void {
    if (this.secondsSinceTargetSearch < TARGET_SEARCH_INTERVAL_SECONDS) return;
    this.secondsSinceTargetSearch = 0;
    const { ower, atkCamp, skillCfg } = this.vo;
    const world = this.game!;
    const targetsInRange = world.getTarget({
      target: ower,
      pos,
      radius: skillCfg.dis,
      targetCamp: atkCamp,
      ignoreID: world.monsterMap.size === 1 ? [] : [this.lastTargetID],
    });
    const target = GameUtil.randomArr(targetsInRange);
    if (!target) return;
    this.curTarget = target;
    this.lastTargetID = target.ID;
    this.homingStrength = 0;
  }

  private steerTowards(target: OrganismBase, dt: number): void {
    const { shootDir } = this.vo;
    const direction = target.bodyPosition.subSelf(this.node.position);
    if (direction.length() > MIN_TARGET_DISTANCE_FOR_STEERING)
      this.curTargetDir.set(direction.normalizeSelf());
    this.homingStrength = Math.min(1, this.homingStrength + HOMING_STRENGTH_GAIN_PER_SECOND * dt);
    const turnRatio = 1 - (1 - this.homingStrength / 2) ** (REFERENCE_FPS * dt);
    if (shootDir.dot(this.curTargetDir) < -0.99)
      shootDir.setVal(
        shootDir.x + SIDEWAYS_PUSH_RATIO * shootDir.y,
        shootDir.y - SIDEWAYS_PUSH_RATIO * shootDir.x,
      );
    shootDir.lerpSelf(this.curTargetDir, turnRatio).normalizeSelf();
  }
}
