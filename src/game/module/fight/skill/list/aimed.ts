/*
 * Turns the targets of a cast into bullets, with one class per way of aiming. Typically `excute`
 * calls the base class first and then schedules one shot per target, while `fire` answers a
 * trigger that brings its own position. Classes that copy the positions at the cast aim at where
 * the targets were. Classes that read `position` inside the scheduled callback aim at where the
 * target is when that callback runs.
 */
import { component } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { BounceBullet } from '#game/module/fight/Bullet/BounceBullet';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import { getDirection } from '../directions';
import type { PositionedTrigger } from '../TriggerData';
import { copyPositions, type SkillTarget } from '../targets';
import { playAttackAnimation } from './attackAnimations';
import { fadeIn, NODE_FIELDS_BEFORE_FADE_IN } from './fadeIn';

/** A skill without bullets. It only triggers its buffs and sub-skills. */
@component('Skill_Default')
export class Skill_Default extends BaseSkill {}

/** Creates a bullet at the position of each target. */
@component('Skill_AtkDefault')
export class Skill_AtkDefault extends BaseSkill {
  /**
   * Each target's position is read when its callback runs, and a copy goes to `fire`.
   * `Skill_FollowPath` inherits this method and gets by without bullets because its `fire` is
   * empty.
   */
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(targets, (target) => {
      const pos = target.position.clone();
      this.fire({ pos, shootDir: getDirection(this.launchPoint, pos) });
    });
  }

  override fire({ pos, shootDir = this.joytPos }: PositionedTrigger): void {
    void this.shootBullet({ startPos: pos, shootDir });
  }
}

/** A skill that is cast without creating any bullets. */
@component('Skill_FollowPath')
export class Skill_FollowPath extends Skill_AtkDefault {
  override fire(_trigger: PositionedTrigger): void {}
}

/** Shoots at the positions that the targets had at the time of the cast. Most weapons work like this. */
@component('Skill_Multishot')
export class Skill_Multishot extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    // A lone bullet keeps its image in place. With several targets, the index `k` tells each
    // bullet how to shift its image.
    const isVolley = targets.length > 1;
    this.scheduleBulletForEach(copyPositions(targets), (position, k) => {
      const bulletPromise = this.shootBulletAt(position);
      if (isVolley) void bulletPromise.then((bullet) => bullet.shiftImageSideways(k));
    });
  }

  /**
   * The ignored ids are used twice: the search skips these enemies, and the bullet gets the same
   * list.
   */
  override fire({ pos, ignoreID = [] }: PositionedTrigger): void {
    for (const position of this.findNearestEnemyPositions({ pos, ignoreID })) {
      void this.shootBullet({
        startPos: pos,
        targetPos: position,
        shootDir: getDirection(pos, position),
        ignore: ignoreID,
      });
    }
  }
}

/** A skill that charges up before it shoots. */
@component('Skill_PowerStorage')
export class Skill_PowerStorage extends BaseSkill {
  /**
   * The given `targets` go to the base class only. `release` reads `targetList` again once the
   * charge effect has finished, so the shots aim at the targets of that moment.
   */
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const { game } = this;
    const owner = this.getOwner();
    const nodeAttr = { parent: game.getShowTier(), position: owner.bodyPosition };
    void game.showEffectByPath('bones/skill/fx_arch_addpower', { nodeAttr }).then((charge) => {
      charge.setCompletionListener(() => {
        // The listener is removed before the node returns to the pool. Otherwise it could still be
        // attached when the effect is reused, and shoot again.
        charge.setCompletionListener(null);
        NodePool.despawn(charge.node.nodeItem);
        // The owner may have become inactive during the charge; the skill then shoots nothing.
        if (owner.isActive) this.release();
      });
    });
  }

  private release(): void {
    this.scheduleBulletForEach(
      copyPositions(this.targetList),
      (position) => void this.shootBulletAt(position),
    );
  }
}

/**
 * Shoots balls that fade in and live for 4 seconds, aimed at the positions copied at the cast. A
 * start skill also plays an attack animation that is blended out.
 */
@component('Skill_MagicBall')
export class Skill_MagicBall extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(
      copyPositions(targets),
      (position) =>
        void this.shootBulletAt(position, { lifeTime: 4 }, NODE_FIELDS_BEFORE_FADE_IN).then(fadeIn),
    );
    if (this.isStartSkill) this.playCastAnimation();
  }

  private playCastAnimation(): void {
    const entry = playAttackAnimation(this.getOwner());
    if (!entry) return;
    // A shorter cooldown plays the animation faster: a `cd` of 2 gives normal speed, a `cd` of 1
    // double speed.
    entry.timeScale = 2 / this.cutVo.cd;
    Game.tween(entry)
      .to(entry.duration * entry.timeScale * 2, { weight: 0 })
      .start();
  }
}

/** Shoots from random positions to the left and right of the hero. */
@component('Skill_FireOffset')
export class Skill_FireOffset extends BaseSkill {
  private static readonly WOBBLING_BULLETS_SKILL_ID = 126000;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(copyPositions(targets), (targetPos) => {
      const [left, right] = this.game.scenceSize;
      const startPos = this.launchPoint.clone();
      const shootDir = getDirection(startPos, targetPos);
      // The shift comes after `shootDir` is computed, so the direction is that from the unshifted
      // launch point. With the target straight above the launch point, a bullet moved 120 to the
      // right still gets an upward direction.
      startPos.x += Game.random(left, right);
      const bulletPromise = this.shootBullet({ startPos, targetPos, shootDir });
      if (this.id === Skill_FireOffset.WOBBLING_BULLETS_SKILL_ID) void bulletPromise.then(makeBulletWobble);
    });
  }
}

/**
 * Changes the bullet's own `shootDir` while it flies. The two tilts are drawn once per bullet,
 * each lasting 0.5 to 1 second and changing x by at most 0.3, and the same pair is then repeated.
 */
function makeBulletWobble({ vo }: BulletBase): void {
  const createTilt = () =>
    Game.tween(vo.shootDir).by(Game.random(5, 10) / 10, { x: Game.random(-3, 3) / 10 });
  Game.tween(vo.shootDir).sequence(createTilt(), createTilt()).repeat(20).start();
}

/** Shoots bullets side by side. All bullets of a volley have the same `lotId`. */
@component('Skill_ParallelFire')
export class Skill_ParallelFire extends BaseSkill {
  private lotId = 1;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const { barrageNum, offSet = 0 } = this.cutVo;
    // Copied before the increment below, because a callback that runs later would otherwise read
    // the number of the next volley.
    const { lotId } = this;
    const directions = targets.map(({ position }) => getDirection(this.launchPoint, position));
    this.scheduleBulletForEach(directions, (shootDir, k) => {
      const startPos = this.launchPoint.clone();
      // Centres the row on the launch point. With an `offSet` of 40, 3 bullets start at -40, 0 and
      // 40, and 4 bullets at -60, -20, 20 and 60.
      startPos.x += offSet * (k - (barrageNum - 1) / 2);
      void this.shootBullet({ startPos, shootDir, lotId });
    });
    this.lotId++;
  }

  override fire({ pos, shootDir = this.joytPos }: PositionedTrigger): void {
    void this.shootBullet({ startPos: pos, shootDir, lotId: this.lotId });
  }
}

/** Shoots a fan of bullets in the direction of the first target. */
@component('Skill_MultiBullet')
export class Skill_MultiBullet extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_dcj;

  /**
   * Needs at least one target, since the first one is read without a check. Further targets don't
   * affect the fan.
   */
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.fire({ pos: targets[0].position.clone() });
  }

  /**
   * Here `pos` is the point to aim at. The bullets start at the launch point even when a trigger
   * calls this method.
   */
  override fire({ pos }: PositionedTrigger): void {
    const startPos = this.launchPoint.clone();
    const direction = getDirection(startPos, pos);
    // A target exactly on the launch point gives a zero vector, which has no direction to spread
    // around, so `joytPos` takes its place.
    const center = direction.lengthSquared() > 0 ? direction : this.joytPos.clone();
    for (const shootDir of this.radioScattering(center)) void this.shootBullet({ startPos, shootDir });
  }
}

/**
 * Shoots icicles that live for 2 seconds from one start point, fixed at the cast. The direction is
 * computed per shot, and the sound plays once for each bullet after it has been created.
 */
@component('Skill_Icicle')
export class Skill_Icicle extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const startPos = this.launchPoint.clone();
    this.scheduleBulletForEach(targets, ({ position }) => {
      const shootDir = getDirection(startPos, position);
      const bulletPromise = this.shootBullet({ startPos, shootDir, lifeTime: 2 });
      void bulletPromise.then(() => Manager.audio.playAudio(SoundDefine.skill_hbz));
    });
  }
}

/** Throws knives that bounce from enemy to enemy. */
@component('Skill_BounceThrowingKnife')
export class Skill_BounceThrowingKnife extends BaseSkill {
  /**
   * Returns entities rather than positions, because each knife is handed its first enemy through
   * `setTarget`.
   */
  override get targetList(): OrganismBase[] {
    return this.findEnemiesInRange(this.cutVo.barrageNum);
  }

  override excute(targets: readonly OrganismBase[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(targets, (target) => {
      const startPos = this.launchPoint.clone();
      startPos.y += this.getOwner().node.height / 2;
      void this.shootBullet({ startPos, lifeTime: 5 }).then((knife) =>
        (knife as BounceBullet).setTarget(target, this._param[0]),
      );
    });
  }
}

/**
 * Shoots one tornado towards each enemy found. When triggered through `fire`, it creates a single
 * tornado at the given position instead.
 */
@component('Skill_Tornado')
export class Skill_Tornado extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_jf;

  override get targetList(): OrganismBase[] {
    return this.findEnemiesInRange(this.cutVo.barrageNum);
  }

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(targets, ({ position }) => {
      void this.shootBullet({ shootDir: getDirection(this.launchPoint, position) });
    });
  }

  override fire({ pos }: PositionedTrigger): void {
    // Picks one of the skill's spread angles at random. The assertion relies on `radioAngle` not
    // being empty.
    const angle = GameUtil.randomArr(this.radioAngle)!;
    void this.shootBullet({ startPos: pos, shootDir: GameUtil.AngleAndLenToPos(angle) });
  }
}
