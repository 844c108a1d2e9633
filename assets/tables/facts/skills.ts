import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { SelectType } from '#game/terms/kinds';

/** A plain shot at the nearest enemy: every skill says only what it does otherwise. */
export const plainShot = {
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

/** For heroes whose attack is 1, and for those whose attack is the damage itself. */
export const HERO_DAMAGE = 12;

/** The weapon stands that dragons drop, by their skill; its number is that of their picture, too. */
export const standNames: Partial<Record<number, string>> = {
  9040: '大炮',
  9060: '弩架',
  9100: '激光塔',
  91600: '雷电塔',
};

export type Skill = Pick<BagSkillRow, 'id' | 'name'> & Partial<BagSkillRow>;
export const shot = (skill: Skill): BagSkillRow => ({ ...plainShot, ...skill });
