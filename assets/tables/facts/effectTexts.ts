import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';

/** Card text for each attribute. `%s` is replaced with the amount. */
const attributeTextTemplates: Partial<Record<Attribute, string>> = {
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

/** Attributes whose amounts are plain numbers. All other amounts are percentages. */
const attributesShownAsNumbers = [Attribute.barrageNum, Attribute.combo, Attribute.penNum];

/** Formats the amount of an effect. For example, 0.6 becomes "+60%", and one more bullet becomes "+1". */
function formatAmount(attribute: Attribute, amount: number): string {
  const shown = attributesShownAsNumbers.includes(attribute)
    ? String(amount)
    : `${Math.round(amount * 100)}%`;
  return amount > 0 ? `+${shown}` : shown;
}

/** Returns the line of text that a card displays for one effect. */
export function describeEffect(attribute: Attribute, amount: number): string {
  const phrase = attributeTextTemplates[attribute];
  if (!phrase)
    throw new Error(
      `assets/tables/facts/effectTexts.ts has no phrase for the attribute ${Attribute[attribute]}`,
    );
  return phrase.replace('%s', formatAmount(attribute, amount));
}
