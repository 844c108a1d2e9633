import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';

/** How an attribute reads on cards; %s is the amount. */
const phrases: Partial<Record<Attribute, string>> = {
  [Attribute.hp]: '全局生命%s',
  [Attribute.skilldam]: '伤害%s',
  [Attribute.cd]: '冷却时间%s',
  [Attribute.barrageNum]: '弹道数量%s',
  [Attribute.combo]: '释放次数%s',
  [Attribute.penNum]: '穿透数量%s',
  [Attribute.skillCrit]: '暴击率%s',
  [Attribute.skillCritNum]: '暴击伤害%s',
  [Attribute.bagGridCd]: '相邻冷兵器冷却时间%s',
  [Attribute.bagGridDam]: '相邻枪械伤害%s',
};

/** Counted in pieces; all others are shares. */
const counted = [Attribute.barrageNum, Attribute.combo, Attribute.penNum];

/** "+60%", "-0.1" as "-10%", one more shot as "+1". */
function amountText(attribute: Attribute, amount: number): string {
  const shown = counted.includes(attribute) ? String(amount) : `${Math.round(amount * 100)}%`;
  return amount > 0 ? `+${shown}` : shown;
}

/** The line that a card shows for one effect. */
export function describe(attribute: Attribute, amount: number): string {
  const phrase = phrases[attribute];
  if (!phrase)
    throw new Error(`facts/effects.ts has no phrase for cards with the attribute ${Attribute[attribute]}`);
  return phrase.replace('%s', amountText(attribute, amount));
}
