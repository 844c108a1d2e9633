import type { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import type { BaseSkill } from './BaseSkill';

/** Some skills aim at places, where nobody has to stand. */
export type Target = OrganismBase | { readonly position: Vec2 };

/** Where they stand now: they may move before the shots are made. */
export const placesOf = (targets: readonly Target[]): Vec2[] =>
  targets.map(({ position }) => position.clone());

const { SelectType } = GameSeting;
/** Shots that fly ahead aim at a place so far away … */
const FAR = 100000;
/** … and at nobody: whoever stands in the middle of a boss still shoots. */
const NO_GAP = 1;

/** Whom a skill would hit now, chosen as its row says; empty: it doesn't cast. */
export function findTargets(skill: BaseSkill): Target[] {
  const { cutVo } = skill;
  const { tartype, barrageNum } = cutVo;
  switch (tartype) {
    case SelectType.Nearby:
      return inReach(skill).slice(0, barrageNum);
    case SelectType.RandomTarget: {
      const chosen = GameUtil.getRandomInArray(inReach(skill), barrageNum);
      if (chosen.length === 0 || chosen.length >= barrageNum) return chosen;
      return Array.from({ length: barrageNum }, () => chosen[0]);
    }
    case SelectType.Self:
      return [skill.getOwner()];
    case SelectType.RandomPos:
      return skill.rangeRadio.map((position) => ({ position }));
    case SelectType.JoytPos:
      return cutVo.dis !== 0 && inReach(skill, NO_GAP).length === 0 ? [] : ahead(skill);
    default:
      return [];
  }
}

const inReach = (skill: BaseSkill, minRadius?: number): OrganismBase[] =>
  skill.game!.getTarget({ target: skill.getOwner(), radius: skill.dis, minRadius });

function ahead(skill: BaseSkill): Target[] {
  const { barrageAngle, barrageNum } = skill.cutVo;
  const { launchPoint, joytPos } = skill;
  const ways =
    barrageAngle && barrageNum > 1
      ? skill.radioScattering()
      : Array.from({ length: barrageNum }, () => joytPos);
  return ways.map((way) => ({ position: way.mul(FAR).addSelf(launchPoint) }));
}
