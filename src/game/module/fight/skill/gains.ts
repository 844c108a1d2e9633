import { GameatrDefine as Attr } from '#game/config/GameatrDefine';
import type { TMap } from '#game/framework/collections/TMap';
import type { SkillValues } from './SkillValues';

type NumericValueKey = {
  [K in keyof SkillValues]-?: SkillValues[K] extends number ? K : never;
}[keyof SkillValues];

interface SkillValueBonus {
  /** Attribute that increases the value by a percentage, where 0.1 means 10%. */
  percentAttribute?: Attr;
  /** Attribute that is added to the value. */
  flatAttribute?: Attr;
  min?: number;
  /** The result is never lower than this fraction of the original value. */
  minFractionOfOriginal?: number;
}

/** For each skill value, the buff attributes that change it. */
const SKILL_VALUE_BONUSES: [value: NumericValueKey, gain: SkillValueBonus][] = [
  ['dam', { percentAttribute: Attr.skilldam }],
  ['skillCrit', { flatAttribute: Attr.skillCrit }],
  ['skillCritNum', { flatAttribute: Attr.skillCritNum }],
  ['barrageNum', { flatAttribute: Attr.barrageNum, min: 1 }],
  ['repelDic', { flatAttribute: Attr.repel }],
  ['barrageTime', { flatAttribute: Attr.bulletTime }],
  ['barrangeSpeed', { percentAttribute: Attr.barrageSpeed }],
  ['isPen', { flatAttribute: Attr.penNum }],
  ['scale', { percentAttribute: Attr.scale }],
  // The cooldown needs a minimum, because a skill without a cooldown would never become ready.
  ['cd', { percentAttribute: Attr.cd, flatAttribute: Attr.skillcdval, minFractionOfOriginal: 0.2 }],
  ['dur', { flatAttribute: Attr.dur }],
  ['damCd', { flatAttribute: Attr.damcd, min: 0.1 }],
  ['releaseCount', { flatAttribute: Attr.combo }],
  ['subRelease', { flatAttribute: Attr.subSkillTrigger }],
  ['dis', { percentAttribute: Attr.attackarea }],
  ['reflexCount', { flatAttribute: Attr.reflexCount }],
];

/** Calculates a skill's current values. `sums` contains the total bonus that the buffs give to each attribute. */
export function applyBuffBonuses(current: SkillValues, base: SkillValues, sums: TMap<number, number>): void {
  const sum = (attribute: Attr | undefined) => (attribute === undefined ? 0 : sums.getor(attribute, 0));
  for (const [
    value,
    { percentAttribute, flatAttribute, min = Number.NEGATIVE_INFINITY, minFractionOfOriginal },
  ] of SKILL_VALUE_BONUSES) {
    const increased = base[value] * (1 + sum(percentAttribute)) + sum(flatAttribute);
    current[value] = Math.max(
      increased,
      minFractionOfOriginal === undefined ? min : minFractionOfOriginal * base[value],
    );
  }
}
