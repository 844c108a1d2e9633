/*
 * Creates rays that need more setup than a flying bullet. Each class picks its targets, spawns a
 * beam and, once the spawn promise resolves, passes the beam its owner or the entities to connect
 * through `set` or `setTarget`. Angles are computed before the spawn, so a beam already has its
 * rotation when it appears.
 */
import { component, Vec2 } from '#engine';
import type { Bullet_Laser } from '#game/module/fight/Bullet/Bullet_Laser';
import type { Bullet_Ligature } from '#game/module/fight/Bullet/Bullet_Ligature';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { LaserRadiationBullet } from '#game/module/fight/Bullet/LaserRadiationBullet';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import { getRotationTowards } from '../directions';
import type { PositionedTrigger } from '../TriggerData';
import { copyPositions, findEntityWithMostHp, type SkillTarget } from '../targets';
import { NODE_FIELDS_BEFORE_FADE_IN } from './fadeIn';

/** Rays that move with their owner. */
@component('Skill_LaserRadiation')
export class Skill_LaserRadiation extends BaseSkill {
  /**
   * The direction is fixed by the positions copied at the cast, but the launch point is read when
   * each ray is shot. Passing the owner to `set` links the ray to it, whereas
   * `Skill_LaserRadiationGuard` passes null.
   */
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(copyPositions(targets), (position) => {
      const angle = getRotationTowards(this.launchPoint, position);
      void this.shootBullet({}, { angle }).then((beam) => {
        const ray = beam as LaserRadiationBullet;
        ray.offset.set(this.mgr.launchPoint);
        ray.set(this.getOwner());
      });
    });
  }
}

/** A ray that hits the enemy with the most hit points in range and then jumps to other enemies. */
@component('Skill_LaserAnacampsis')
export class Skill_LaserAnacampsis extends BaseSkill {
  /**
   * Returns one entity at most, and an empty list if nobody is in range.
   */
  override get targetList(): OrganismBase[] {
    const target = findEntityWithMostHp(this.game.LatticeElementMap.seek(this.getOwner(), this.dis));
    return target ? [target] : [];
  }

  override excute([target]: readonly OrganismBase[]): void {
    super.excute([target]);
    const { dur, barrageNum } = this.cutVo;
    const link = { startTarget: this.getOwner(), endTarget: target, firstTarget: target };
    // The first target uses up one of the `barrageNum` hits, so a value of 4 leaves 3 for the
    // jumps.
    void this.shootBullet({ lifeTime: dur }, NODE_FIELDS_BEFORE_FADE_IN).then((beam) =>
      (beam as Bullet_Laser).set({ ...link, canAnsNum: barrageNum - 1 }),
    );
  }
}

/** Connects entities with rays. */
@component('Skill_Ligature')
export class Skill_Ligature extends BaseSkill {
  override excute(targets: readonly OrganismBase[]): void {
    super.excute(targets);
    const owner = this.getOwner();
    this.scheduleBulletForEach(targets, (end) => this.fire({ pos: owner.position, start: owner, end }));
  }

  /** Connects `start` to `end` with a ray. Without `end`, the ray connects to a random entity near `start`. */
  override fire({ start = this.getOwner(), end }: PositionedTrigger): void {
    // The bullet data is fetched before the search because the search needs its `atkCamp`. From
    // here on, this method must either spawn a bullet with it or return it to the pool.
    const vo = this.getBulletVo({ lifeTime: this.cutVo.dur, startPos: start.position });
    const endEntity =
      end ??
      GameUtil.randomArr(
        this.game.LatticeElementMap.seekByPos({
          pos: start.position,
          radius: this.dis,
          targetCamp: vo.atkCamp,
          ignoreID: [start.ID],
        }),
      );
    if (!endEntity) {
      BulletVoPool.despawn(vo);
      return;
    }
    const values = {
      ...NODE_FIELDS_BEFORE_FADE_IN,
      angle: getRotationTowards(start.position, endEntity.position),
    };
    void this.game
      .spawnBullet(vo.bulletPath, vo, values)
      .then((beam) => (beam as Bullet_Ligature).setTarget(start, endEntity));
  }
}

/** Maximum distance between the owner and the start of a ray, as a fraction of the screen's width and height. */
const MAX_RAY_START_OFFSET_TO_SCREEN_RATIO = 0.4;
const RAY_START_Y_VARIATION = 200;

/** Shoots rays from random points around the owner at enemies in range. */
@component('Skill_LaserRadiationGuard')
export class Skill_LaserRadiationGuard extends BaseSkill {
  /**
   * Picks `barrageNum` enemies at random from those in range.
   */
  override get targetList(): OrganismBase[] {
    return GameUtil.getRandomInArray(this.findEnemiesInRange(), this.cutVo.barrageNum);
  }

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(copyPositions(targets), (position) => {
      const startPos = this.getRandomRayStart();
      const angle = getRotationTowards(startPos, position);
      void this.shootBullet({ startPos, lifeTime: this.cutVo.dur, speed: 0 }, { angle }).then((beam) =>
        (beam as LaserRadiationBullet).set(null),
      );
    });
  }

  /**
   * Picks a point in one of two bands, above or below the owner. On a screen of 700 by 1400, x
   * differs from the owner's by up to 280 and y by 360 to 560.
   */
  private getRandomRayStart(): Vec2 {
    const { width, height } = GameUtil.getRealDesignSize();
    const far = MAX_RAY_START_OFFSET_TO_SCREEN_RATIO * height;
    // Chooses the band below or above with equal chance. The point stays on the chosen side as
    // long as the screen is higher than 500, where `far` equals the variation of 200.
    const side = Game.random(0, 1) < 0.5 ? -1 : 1;
    const { x, y } = this.getOwner().position;
    return new Vec2(
      x + Game.random(-MAX_RAY_START_OFFSET_TO_SCREEN_RATIO, MAX_RAY_START_OFFSET_TO_SCREEN_RATIO) * width,
      y + side * Game.random(far - RAY_START_Y_VARIATION, far),
    );
  }
}
