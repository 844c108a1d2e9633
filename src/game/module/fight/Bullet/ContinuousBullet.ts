import { component, Skeleton } from '#engine';
import { Bullet } from './Bullet';
import type { BulletVo } from './BulletVo';

/** The family whose figure grows with the skill's level, and its strength at each level. */
const GROWING = 1440;
const STRENGTHS = [1, 1, 1, 2, 2, 2, 3, 3];

/** Goes on for as long as its skill does. */
@component('ContinuousBullet')
export class ContinuousBullet extends Bullet {
  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    const { skillMainID, lv } = vo.belongSkill;
    if (skillMainID !== GROWING) return;
    const strength = STRENGTHS[lv] ?? STRENGTHS.at(-1);
    this.node.getComponentInChildren(Skeleton)?.setAnimation(0, `ready${strength}`, true);
  }
}
