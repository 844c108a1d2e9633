import { component, type Node } from '#engine';
import { AutoFollow } from '#game/component/UI/AutoFollow';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { CircleBullet } from '#game/module/fight/Bullet/CircleBullet';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import type { Trigger } from '../TriggerData';
import type { Target } from '../targets';
import { CLEAR, fadeIn } from './fadeIn';

/** From the owner's feet to the middle of the circle. */
const WAIST = 50;

/** Balls that circle around their owner. */
@component('Skill_RingFireballs')
export class Skill_RingFireballs extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const quicker = this.getOwner().buffMgr?.getAttr(GameatrDefine.rotate) ?? 0;
    const speed = this.cutVo.barrangeSpeed * (1 + quicker);
    for (const angle of this.bisectionAngle) {
      void this.shoot({ speed }, { ...CLEAR, parent: this.showTier }).then((ball) => {
        const { offset } = ball as CircleBullet;
        offset.setVal(0, WAIST);
        (ball as CircleBullet).cutAngle = angle;
        this.keep(ball);
        fadeIn(ball);
      });
    }
  }
}

/** Whirls around its owner for a while. */
@component('Skill_Whirlwind')
export class Skill_Whirlwind extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const { barrageNum, dur } = this.cutVo;
    for (let k = 0; k < barrageNum; k++) {
      void this.shoot({ lifeTime: dur }).then((wind) => (wind as CircleBullet).offset.setVal(0, WAIST));
    }
  }
}

/** Blows up where it stands. */
@component('Skill_RangeBomb')
export class Skill_RangeBomb extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    this.fire({ pos: this.getOwner().position });
  }

  override fire({ pos }: Trigger): void {
    void this.shoot({ startPos: pos, speed: 0 }, { parent: this.showTier });
  }
}

/** A pool of venom on the ground. */
@component('Skill_Venom')
export class Skill_Venom extends Skill_RangeBomb {}

/** Petals that leave one after the other, each turned a little further than the last. */
@component('Skill_Flower')
export class Skill_Flower extends BaseSkill {
  private curAngle = 0;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    this.fire({ pos: this.getOwner().bodyPosition });
  }

  override fire({ pos }: Trigger): void {
    const { barrageNum, barrageAngle } = this.cutVo;
    this.inTurn(barrageNum, () => {
      this.curAngle = (this.curAngle + barrageAngle) % 360;
      void this.shoot({ startPos: pos, shootDir: GameUtil.AngleAndLenToPos(this.curAngle) });
    });
  }
}

/** One long shot from where the owner stands. */
@component('Skill_Continuous')
export class Skill_Continuous extends BaseSkill {
  /** The family whose shot goes along with the hero. */
  private static readonly CARRIED = 1440;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    this.fire({ pos: this.launchPoint });
  }

  override fire({ pos }: Trigger): void {
    const shot = this.shoot({ startPos: pos, lifeTime: this.cutVo.dur }, { parent: this.showTier });
    if (this.skillMainID === Skill_Continuous.CARRIED) void shot.then(({ node }) => this.carry(node));
  }

  private carry(node: Node): void {
    const hero = node.getORaddComponent(AutoFollow);
    hero.offset.set(this.mgr.launchPoint);
  }
}

/** Cold from all sides: its buffs do the work. */
@component('Skill_ColdAir')
export class Skill_ColdAir extends BaseSkill {}
