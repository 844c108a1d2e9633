import { component, type Node } from '#engine';
import { AutoFollow } from '#game/component/UI/AutoFollow';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { CircleBullet } from '#game/module/fight/Bullet/CircleBullet';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import type { PositionedTrigger } from '../TriggerData';
import type { SkillTarget } from '../targets';
import { fadeIn, NODE_FIELDS_BEFORE_FADE_IN } from './fadeIn';

/** Height of the circle's centre above the owner's feet. */
const ORBIT_CENTER_OFFSET_Y = 50;

/** Fireballs that circle around their owner. */
@component('Skill_RingFireballs')
export class Skill_RingFireballs extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const speedBonus = this.getOwner().buffMgr?.getAttr(GameatrDefine.rotate) ?? 0;
    const speed = this.cutVo.barrangeSpeed * (1 + speedBonus);
    for (const angle of this.bisectionAngle) {
      void this.shootBullet({ speed }, { ...NODE_FIELDS_BEFORE_FADE_IN, parent: this.showTier }).then(
        (ball) => {
          const { offset } = ball as CircleBullet;
          offset.setVal(0, ORBIT_CENTER_OFFSET_Y);
          (ball as CircleBullet).cutAngle = angle;
          this.registerBullet(ball);
          fadeIn(ball);
        },
      );
    }
  }
}

/** A whirlwind that surrounds its owner for a while. */
@component('Skill_Whirlwind')
export class Skill_Whirlwind extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const { barrageNum, dur } = this.cutVo;
    for (let k = 0; k < barrageNum; k++) {
      void this.shootBullet({ lifeTime: dur }).then((wind) =>
        (wind as CircleBullet).offset.setVal(0, ORBIT_CENTER_OFFSET_Y),
      );
    }
  }
}

/** An explosion at the owner's position. */
@component('Skill_RangeBomb')
export class Skill_RangeBomb extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.fire({ pos: this.getOwner().position });
  }

  override fire({ pos }: PositionedTrigger): void {
    void this.shootBullet({ startPos: pos, speed: 0 }, { parent: this.showTier });
  }
}

/** Leaves a pool of venom on the ground. */
@component('Skill_Venom')
export class Skill_Venom extends Skill_RangeBomb {}

/** Shoots petals one after the other. Each petal flies in a slightly different direction than the previous petal. */
@component('Skill_Flower')
export class Skill_Flower extends BaseSkill {
  private curAngle = 0;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.fire({ pos: this.getOwner().bodyPosition });
  }

  override fire({ pos }: PositionedTrigger): void {
    const { barrageNum, barrageAngle } = this.cutVo;
    this.scheduleBullets(barrageNum, () => {
      this.curAngle = (this.curAngle + barrageAngle) % 360;
      void this.shootBullet({ startPos: pos, shootDir: GameUtil.AngleAndLenToPos(this.curAngle) });
    });
  }
}

/** Creates a single long-lasting bullet at the launch point. */
@component('Skill_Continuous')
export class Skill_Continuous extends BaseSkill {
  /** The skill family whose bullet moves along with the hero. */
  private static readonly FAMILY_ID_OF_SKILL_THAT_FOLLOWS_HERO = 1440;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.fire({ pos: this.launchPoint });
  }

  override fire({ pos }: PositionedTrigger): void {
    const bulletPromise = this.shootBullet(
      { startPos: pos, lifeTime: this.cutVo.dur },
      { parent: this.showTier },
    );
    if (this.skillMainID === Skill_Continuous.FAMILY_ID_OF_SKILL_THAT_FOLLOWS_HERO)
      void bulletPromise.then(({ node }) => this.makeNodeFollowHero(node));
  }

  private makeNodeFollowHero(node: Node): void {
    const follower = node.getORaddComponent(AutoFollow);
    follower.offset.set(this.mgr.launchPoint);
  }
}

/** Cold air from all directions. This skill has no bullets and only applies buffs. */
@component('Skill_ColdAir')
export class Skill_ColdAir extends BaseSkill {}
