import type { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import type { BaseSkill } from './BaseSkill';

/** The target of a skill. Some skills are aimed at positions instead of entities. */
export type SkillTarget = OrganismBase | { readonly position: Vec2 };

/** Returns copies of the current positions, because the targets may move before the bullets are created. */
export const copyPositions = (targets: readonly SkillTarget[]): Vec2[] =>
  targets.map(({ position }) => position.clone());

/** Returns the entity with the most hit points. If several have the same number, returns the first of them. */
export const findEntityWithMostHp = ([first, ...others]: readonly OrganismBase[]): OrganismBase | undefined =>
  others.reduce((best, other) => (other.curHp > best.curHp ? other : best), first);

const { SelectType } = GameSeting;
/** Distance to the point at which bullets are aimed when they fly straight ahead. */
const STRAIGHT_AHEAD_TARGET_DISTANCE = 100000;
/**
 * Bullets that fly straight ahead are only shot if an enemy is at least this far away. The distance is so small that a
 * hero inside a boss can still shoot.
 */
const MIN_TARGET_DISTANCE = 1;

/**
 * Returns the targets that the skill would hit now. The table row defines how they are selected. If the list is empty,
 * the skill isn't cast.
 */
export function findTargets(skill: BaseSkill): SkillTarget[] {
  const { cutVo } = skill;
  const { tartype, barrageNum } = cutVo;
  switch (tartype) {
    case SelectType.Nearby:
      return findEnemiesInRange(skill).slice(0, barrageNum);
    case SelectType.RandomTarget: {
      const randomEnemies = GameUtil.getRandomInArray(findEnemiesInRange(skill), barrageNum);
      if (randomEnemies.length === 0 || randomEnemies.length >= barrageNum) return randomEnemies;
      return Array.from({ length: barrageNum }, () => randomEnemies[0]);
    }
    case SelectType.Self:
      return [skill.getOwner()];
    case SelectType.RandomPos:
      return skill.rangeRadio.map((position) => ({ position }));
    case SelectType.JoytPos:
      return cutVo.dis !== 0 && findEnemiesInRange(skill, MIN_TARGET_DISTANCE).length === 0
        ? []
        : getTargetsInAimDirections(skill);
    default:
      return [];
  }
}

const findEnemiesInRange = (skill: BaseSkill, minRadius?: number): OrganismBase[] =>
  skill.game.getTarget({ target: skill.getOwner(), radius: skill.dis, minRadius });

function getTargetsInAimDirections(skill: BaseSkill): SkillTarget[] {
  const { barrageAngle, barrageNum } = skill.cutVo;
  const { launchPoint, joytPos } = skill;
  const directions =
    barrageAngle && barrageNum > 1
      ? skill.radioScattering()
      : Array.from({ length: barrageNum }, () => joytPos);
  return directions.map((direction) => ({
    position: direction.mul(STRAIGHT_AHEAD_TARGET_DISTANCE).addSelf(launchPoint),
  }));
}
