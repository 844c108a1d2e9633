import { GameatrDefine as Attr } from '#game/config/GameatrDefine';
import type { TMap } from '#game/framework/collections/TMap';
import type { SkillValues } from './SkillValues';

type NumericValueKey = {
  [K in keyof SkillValues]-?: SkillValues[K] extends number ? K : never;
}[keyof SkillValues];

interface SkillValueBonus {
  /** Attribute that increases the value by a percentage, where 0.1 means 10%. */
  percentBonusAttribute?: Attr;
  /** Attribute that is added to the value. */
  flatBonusAttribute?: Attr;
  min?: number;
  /** The result is never lower than this fraction of the base value. */
  minFractionOfBaseValue?: number;
}

/** For each skill value, the buff attributes that change it. */
const SKILL_VALUE_BONUSES: [value: NumericValueKey, gain: SkillValueBonus][] = [
  ['dam', { percentBonusAttribute: Attr.skilldam }],
  ['skillCrit', { flatBonusAttribute: Attr.skillCrit }],
  ['skillCritNum', { flatBonusAttribute: Attr.skillCritNum }],
  ['barrageNum', { flatBonusAttribute: Attr.barrageNum, min: 1 }],
  ['repelDic', { flatBonusAttribute: Attr.repel }],
  ['barrageTime', { flatBonusAttribute: Attr.bulletTime }],
  ['barrangeSpeed', { percentBonusAttribute: Attr.barrageSpeed }],
  ['isPen', { flatBonusAttribute: Attr.penNum }],
  ['scale', { percentBonusAttribute: Attr.scale }],
  // The cooldown needs a minimum, because `onReady` is never called for a skill without a cooldown.
  [
    'cd',
    { percentBonusAttribute: Attr.cd, flatBonusAttribute: Attr.skillcdval, minFractionOfBaseValue: 0.2 },
  ],
  ['dur', { flatBonusAttribute: Attr.dur }],
  ['damCd', { flatBonusAttribute: Attr.damcd, min: 0.1 }],
  ['releaseCount', { flatBonusAttribute: Attr.combo }],
  ['subRelease', { flatBonusAttribute: Attr.subSkillTrigger }],
  ['dis', { percentBonusAttribute: Attr.attackarea }],
  ['reflexCount', { flatBonusAttribute: Attr.reflexCount }],
];

/** Calculates a skill's current values. `sums` contains the total bonus that the buffs give to each attribute. */
export function applyBuffBonuses(current: SkillValues, base: SkillValues, sums: TMap<number, number>): void {
  const sum = (attribute: Attr | undefined) => (attribute === undefined ? 0 : sums.getor(attribute, 0));
  for (const [
    value,
    { percentBonusAttribute, flatBonusAttribute, min = Number.NEGATIVE_INFINITY, minFractionOfBaseValue },
  ] of SKILL_VALUE_BONUSES) {
    const increased = base[value] * (1 + sum(percentBonusAttribute)) + sum(flatBonusAttribute);
    current[value] = Math.max(
      increased,
      minFractionOfBaseValue === undefined ? min : minFractionOfBaseValue * base[value],
    );
  }
}
