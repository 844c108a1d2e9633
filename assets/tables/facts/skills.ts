import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { SelectType } from '#game/terms/enums';

/**
 * Default values of a skill, which fires one bullet at the nearest enemy. Each skill only defines the columns that
 * differ.
 */
export const skillDefaults = {
  skillClass: 'Skill_Multishot',
  lv: 1,
  dam: 1,
  cd: 0.5,
  dis: 2000,
  tartype: SelectType.Nearby,
  barrageNum: 1,
  barrageCd: 0.05,
  barrageAngle: 0,
  barrangeSpeed: 1200,
  barrageTime: 2,
  dur: 0,
  damCd: 0.1,
  isPen: 1,
  repelDic: 0,
  scale: 1,
  offSet: 1,
  bulletId: 10,
} satisfies Partial<BagSkillRow>;

/**
 * Damage factor for the skills of heroes whose attack is 1. The attack of all other heroes is already their damage per
 * hit, so their skills don't need this factor.
 */
export const DAMAGE_FACTOR_OF_HERO_SKILLS = 12;

/** Names of the mounted weapons that dragons drop, by skill id. The path of the icon also contains this id. */
export const mountedWeaponNamesBySkillId: Partial<Record<number, string>> = {
  9040: '大炮',
  9060: '弩架',
  9100: '激光塔',
  91600: '雷电塔',
};

export type Skill = Pick<BagSkillRow, 'id' | 'name'> & Partial<BagSkillRow>;
export const createBagSkillRow = (skill: Skill): BagSkillRow => ({ ...skillDefaults, ...skill });
