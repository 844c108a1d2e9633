import { GameatrDefine as Attr } from '#game/config/GameatrDefine';
import type { TMap } from '#game/framework/collections/TMap';
import type { SkillValues } from './SkillValues';

type Numbers = { [K in keyof SkillValues]-?: SkillValues[K] extends number ? K : never }[keyof SkillValues];

interface Gain {
  /** Raises the value by this part of itself. */
  part?: Attr;
  /** Added as it is. */
  sum?: Attr;
  least?: number;
  /** At least this part of the value is left. */
  rest?: number;
}

/** What the owner's buffs do to a skill's values. */
const GAINS: [value: Numbers, gain: Gain][] = [
  ['dam', { part: Attr.skilldam }],
  ['skillCrit', { sum: Attr.skillCrit }],
  ['skillCritNum', { sum: Attr.skillCritNum }],
  ['barrageNum', { sum: Attr.barrageNum, least: 1 }],
  ['repelDic', { sum: Attr.repel }],
  ['barrageTime', { sum: Attr.bulletTime }],
  ['barrangeSpeed', { part: Attr.barrageSpeed }],
  ['isPen', { sum: Attr.penNum }],
  ['scale', { part: Attr.scale }],
  // Without any cooldown a skill would never become ready.
  ['cd', { part: Attr.cd, sum: Attr.skillcdval, rest: 0.2 }],
  ['dur', { sum: Attr.dur }],
  ['damCd', { sum: Attr.damcd, least: 0.1 }],
  ['releaseCount', { sum: Attr.combo }],
  ['subRelease', { sum: Attr.subSkillTrigger }],
  ['dis', { part: Attr.attackarea }],
  ['reflexCount', { sum: Attr.reflexCount }],
];

/** Works out the current values from the skill's own and the sums of the buffs. */
export function applyGains(current: SkillValues, own: SkillValues, sums: TMap<number, number>): void {
  const sum = (attribute: Attr | undefined) => (attribute === undefined ? 0 : sums.getor(attribute, 0));
  for (const [value, { part, sum: added, least = Number.NEGATIVE_INFINITY, rest }] of GAINS) {
    const gained = own[value] * (1 + sum(part)) + sum(added);
    current[value] = Math.max(gained, rest === undefined ? least : rest * own[value]);
  }
}
