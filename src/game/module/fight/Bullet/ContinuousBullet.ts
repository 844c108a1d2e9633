import { component, Skeleton } from '#engine';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

/** `skillMainID` of the skill whose animation depends on its level. */
const LEVEL_ANIMATION_SKILL_ID = 1440;
/** Animation number for each skill level. */
const ANIMATION_SUFFIX_BY_SKILL_LEVEL = [1, 1, 1, 2, 2, 2, 3, 3];

/** A bullet that lasts as long as its skill. */
@component('ContinuousBullet')
export class ContinuousBullet extends Bullet {
  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    const { skillMainID, lv } = vo.belongSkill;
    if (skillMainID !== LEVEL_ANIMATION_SKILL_ID) return;
    const animation = ANIMATION_SUFFIX_BY_SKILL_LEVEL[lv] ?? ANIMATION_SUFFIX_BY_SKILL_LEVEL.at(-1);
    this.node.getComponentInChildren(Skeleton)?.setAnimation(0, `ready${animation}`, true);
  }
}
