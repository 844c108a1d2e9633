/*
 * Creates melee blades near their owner and moves them by flight or by tweens. Chops and swords
 * are short-lived bullets spread by `radioScattering`, while the staff and the sweeping or
 * thrusting blade are animated on their nodes after spawning. The tweens of `Skill_StampSweep`
 * also end the bullet by lowering `vo.lifeTime`, so their length decides how long a blade stays.
 */
import { component, type Point } from '#engine';
import { BuffId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import type { CircleBullet } from '#game/module/fight/Bullet/CircleBullet';
import { Game } from '#game/module/fight/Game';
import { BaseSkill } from '../BaseSkill';
import { getDirection, getRotationTowards } from '../directions';
import type { PositionedTrigger } from '../TriggerData';
import { copyPositions, type SkillTarget } from '../targets';
import { playAttackAnimation, playAttackAnimationWithinCooldown } from './attackAnimations';
import { NODE_FIELDS_BEFORE_FADE_IN } from './fadeIn';

/** Distance from the owner at which a blade appears. */
const BLADE_DISTANCE_FROM_OWNER = 100;

/**
 * Places short-lived blades in a fan in front of the owner, at half the owner's height. The
 * targets don't influence the directions here.
 */
@component('Skill_NormalChop')
export class Skill_NormalChop extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_zj;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const owner = this.getOwner();
    this.scheduleBulletForEach(this.radioScattering(), (shootDir) => {
      // `mul` creates a new vector, so `addSelf` leaves `shootDir` intact for the shot. For an
      // owner at (50, 300) with a height of 120 and the direction (0, 1), the blade starts at (50,
      // 460).
      const startPos = shootDir.mul(BLADE_DISTANCE_FROM_OWNER).addSelf(owner.position);
      startPos.y += owner.node.height / 2;
      void this.shootBullet({ startPos, shootDir, lifeTime: 0.2, speed: 100 });
    });
    if (this.isStartSkill) playAttackAnimationWithinCooldown(owner, this.cutVo.cd);
  }
}

/**
 * Sends out a fan of swords that live for 1 second. `fire` takes no trigger data, so a triggered
 * volley also starts around the launch point, just like a cast.
 */
@component('Skill_SwordSword')
export class Skill_SwordSword extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.fire();
  }

  override fire(): void {
    this.scheduleBulletForEach(this.radioScattering(), (shootDir) => {
      const startPos = shootDir.mul(BLADE_DISTANCE_FROM_OWNER).addSelf(this.launchPoint);
      void this.shootBullet({ startPos, shootDir, lifeTime: 1, speed: 700 });
    });
  }
}

/** A staff that rotates around its owner. */
@component('Skill_GoldenCudgel')
export class Skill_GoldenCudgel extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_bjsf;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const { dur, barrangeSpeed } = this.cutVo;
    void this.shootBullet({ startPos: this.getOwner().position, lifeTime: dur }).then((staff) => {
      // Turns the staff by `barrangeSpeed` degrees every 0.3 seconds: a value of 120 makes a full
      // turn in 0.9 seconds.
      Game.tween(staff.node).stopLast().by(0.3, { angle: barrangeSpeed }).repeatForever().start();
      (staff as CircleBullet).offset?.set(this.mgr.launchPoint);
    });
    if (this.isStartSkill) this.playTwirlAnimation(dur);
  }

  /**
   * Holds the pose at full weight for as long as the staff lives, then blends it out. Without a
   * skeleton there is no entry to fade.
   */
  private playTwirlAnimation(seconds: number): void {
    const entry = playAttackAnimation(this.getOwner());
    if (entry) Game.tween(entry).delay(seconds).to(0.3, { weight: 0 }).start();
  }
}

/**
 * The trail effect of each skill family whose blade sweeps. The buff `BuffId.SweepingBlade` makes the blades of other
 * families sweep, too.
 */
const SWEEP_EFFECT_PATH_BY_SKILL_FAMILY_ID: Record<number, string> = {
  12620: 'bones/skill/fx_sword5',
  6200: 'bones/skill/fx_bigsword',
};
const DEFAULT_SWEEP_EFFECT_PATH = 'bones/skill/fx_bigsword';
const THRUST_DISTANCE = 200;

/** A blade that stays with its owner. It either thrusts at each target or sweeps across all targets. */
@component('Skill_StampSweep')
export class Skill_StampSweep extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(copyPositions(targets), (position, k) => this.sweepOrThrust(position, k));
  }

  override fire({ pos }: PositionedTrigger): void {
    this.sweepOrThrust(pos, 0);
  }

  /**
   * The family's own trail takes precedence over the buff's default trail. Without either, the
   * blade thrusts. Even indexes sweep with side 1 and odd ones with side -1, so successive blades
   * alternate; `fire` passes 0 and gets side 1.
   */
  private sweepOrThrust(position: Point, index: number): void {
    const trailEffect =
      SWEEP_EFFECT_PATH_BY_SKILL_FAMILY_ID[this.skillMainID] ??
      (this.getOwner().buffMgr?.isHasID([BuffId.SweepingBlade]) && DEFAULT_SWEEP_EFFECT_PATH);
    if (trailEffect) this.sweep(trailEffect, index % 2 ? -1 : 1);
    else this.thrust(position);
  }

  /**
   * Swings the blade in a half circle around the launch point. `side` is 1 for left to right, and -1 for right to left.
   */
  private sweep(trailEffect: string, side: 1 | -1): void {
    const startPos = this.launchPoint.clone();
    // The lifetime of 2 seconds outlasts the tween of 0.55 seconds. The last step then lowers it,
    // so that the blade goes soon after the swing.
    void this.shootBullet({ startPos, lifeTime: 2 }, NODE_FIELDS_BEFORE_FADE_IN).then(({ node, vo }) => {
      const { scale } = vo;
      // With side 1 the angle runs from 90 to -90, and with side -1 from -90 to 90. The negative
      // `scaleX` mirrors the blade to match.
      Game.tween(node)
        .set({ angle: 90 * side, scaleX: side * scale, opacity: 0 })
        .to(0.05, { opacity: 255 })
        .call(() => {
          const nodeAttr = {
            parent: this.game.getShowTier(),
            position: startPos,
            scaleX: side * scale,
            scaleY: scale,
          };
          const spAttr = { timeScale: 1.2 / this.game.gameSpeed };
          void this.game.showEffectByPath(trailEffect, { nodeAttr, spAttr, delayRemove: 1 });
        })
        .by(0.5, { angle: -180 * side }, { easing: 'sineOut' })
        .call(() => {
          vo.lifeTime = 0.1;
        })
        .start();
    });
  }

  private thrust(position: Point): void {
    const startPos = this.launchPoint.clone();
    // The reach is fixed and doesn't depend on how far away the target is: for a target 500 to the
    // right, the blade stops 200 to the right.
    const end = getDirection(startPos, position).mulSelf(THRUST_DISTANCE).addSelf(startPos);
    const values = { angle: getRotationTowards(startPos, position), opacity: 100, scale: 0.1 };
    void this.shootBullet({ startPos }, values).then(({ node, vo }) => {
      // Thrusts out for 0.2 seconds, holds for 0.1 and returns in 0.3 while fading. The lifetime
      // is set to 0 only after that, because ending it earlier would cut off the way back.
      Game.tween(node)
        .to(0.2, { scale: vo.scale, position: end, opacity: 255 }, { easing: 'sineOut' })
        .delay(0.1)
        .to(0.3, { position: startPos, opacity: 0 }, { easing: 'sineOut' })
        .call(() => {
          vo.lifeTime = 0;
        })
        .start();
    });
  }
}
