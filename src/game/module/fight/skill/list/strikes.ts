import { component, type Node, type Point } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { GameSeting } from '#game/GameSeting';
import type { BulletOptions } from '#game/module/fight/Bullet/BulletVo';
import type { EffectSkeleton } from '#game/module/fight/entity/effects/EffectSkeleton';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import type { PositionedTrigger } from '../TriggerData';
import { copyPositions, type SkillTarget } from '../targets';
import { playAttackAnimationWithinCooldown } from './attackAnimations';

const EFFECT_PATH_PREFIX = 'entity/fight/effect/Effect_';
const LIFETIME_UNTIL_ANIMATION_ENDS = -1;

/** Strikes random enemies in range with lightning. */
@component('Skill_StruckLightning')
export class Skill_StruckLightning extends BaseSkill {
  /** If there are no enemies in range, the skill isn't cast and remains ready. */
  override excute(targets: readonly SkillTarget[]): void {
    const targetPositions = copyPositions(
      GameUtil.getRandomInArray(this.findEnemiesInRange(), this.cutVo.barrageNum),
    );
    if (targetPositions.length === 0) return;
    super.excute(targets);
    this.scheduleBulletForEach(targetPositions, (position) => this.castLightning(position));
  }

  override fire({ pos }: PositionedTrigger): void {
    if (this.cutVo.tartype === GameSeting.SelectType.RandomPos) {
      const distance = Game.random(10, this.skillCfg.dis);
      this.castLightning(GameUtil.AngleAndLenToPos(Game.random(0, 360), distance).add(pos));
    } else this.castLightning(pos);
  }

  private castLightning(position: Point): void {
    void this.shootBullet({ startPos: position });
  }
}

/** Base class for skills that create an animated effect instead of a bullet. The effect deals the damage. */
abstract class AnimatedEffectSkill extends BaseSkill {
  protected show(
    position: Point,
    life: number,
    values: { parent?: Node; scale?: number },
    extra?: BulletOptions,
  ): void {
    const vo = this.getBulletVo({ ...extra, startPos: position });
    const effectPromise = this.game.showEffectByType(vo.bulletPath, position, true, life, values);
    void effectPromise.then((effect) => (effect as EffectSkeleton).set(vo));
  }
}

@component('Skill_Meteorite')
export class Skill_Meteorite extends AnimatedEffectSkill {
  override audioID: number | undefined = SoundDefine.skill_ys;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(copyPositions(targets), (pos) => this.fire({ pos }));
  }

  override fire({ pos }: PositionedTrigger): void {
    this.show(pos, LIFETIME_UNTIL_ANIMATION_ENDS, { scale: this.cutVo.scale });
  }
}

@component('Skill_EffectSkill')
export class Skill_EffectSkill extends AnimatedEffectSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBulletForEach(copyPositions(targets), (pos) => this.fire({ pos }));
    if (this.isStartSkill) playAttackAnimationWithinCooldown(this.getOwner(), this.cutVo.cd, 'attack02');
  }

  override fire({ pos }: PositionedTrigger): void {
    const { area = 0, scale, dur } = this.cutVo;
    this.show(pos, dur, { parent: this.showTier }, { size: area * scale });
  }
}

/** A rain of arrows on a marked area. */
@component('Skill_Arrows')
export class Skill_Arrows extends AnimatedEffectSkill {
  override get targetList(): OrganismBase[] {
    return this.findEnemiesInRange(this.cutVo.barrageNum);
  }

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const { area = 0, dur, barrageCd } = this.cutVo;
    const arrowCount = barrageCd > 0 ? Math.ceil(dur / barrageCd) : 1;
    for (const position of copyPositions(targets)) {
      this.game.showSkillHerald(`${EFFECT_PATH_PREFIX}Herald`, position, 2 * area + 50, dur + 1);
      const hitPositions = Array.from({ length: arrowCount }, () =>
        GameUtil.AngleAndLenToPos(Game.random(0, 360), Game.random(0, area)).add(position),
      );
      this.scheduleBulletForEach(hitPositions, (hitPosition) => this.dropArrow(hitPosition));
    }
  }

  private dropArrow(position: Point): void {
    const vo = this.getBulletVo({ startPos: position });
    const arrowPromise = this.game.showEffectByType(EFFECT_PATH_PREFIX + this.skillMainID, position, true, 1);
    void arrowPromise.then((effect) => (effect as EffectSkeleton).set(vo));
  }
}
