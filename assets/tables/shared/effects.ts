import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';

/** How an attribute reads on cards, in the sources' language and in English; %s is the amount. */
const phrases: Partial<Record<Attribute, [source: string, en: string]>> = {
  [Attribute.hp]: ['全局生命%s', 'Max health %s'],
  [Attribute.skilldam]: ['伤害%s', 'Damage %s'],
  [Attribute.cd]: ['冷却时间%s', 'Cooldown %s'],
  [Attribute.barrageNum]: ['弹道数量%s', 'Shots %s'],
  [Attribute.combo]: ['释放次数%s', 'Casts %s'],
  [Attribute.penNum]: ['穿透数量%s', 'Pierce %s'],
  [Attribute.skillCrit]: ['暴击率%s', 'Crit chance %s'],
  [Attribute.skillCritNum]: ['暴击伤害%s', 'Crit damage %s'],
  [Attribute.bagGridCd]: ['相邻冷兵器冷却时间%s', 'Cooldown of adjacent blades %s'],
  [Attribute.bagGridDam]: ['相邻枪械伤害%s', 'Damage of adjacent guns %s'],
};

/** Counted in pieces; all others are shares. */
const counted = [Attribute.barrageNum, Attribute.combo, Attribute.penNum];

/** "+60%", "-0.1" as "-10%", one more shot as "+1". */
function amountText(attribute: Attribute, amount: number): string {
  const shown = counted.includes(attribute) ? String(amount) : `${Math.round(amount * 100)}%`;
  return amount > 0 ? `+${shown}` : shown;
}

/** The line that a card shows for one effect, with its translation. */
export function describe(attribute: Attribute, amount: number): { source: string; en: string } {
  const phrase = phrases[attribute];
  if (!phrase) throw new Error(`no card text for attribute ${Attribute[attribute]}`);
  const [source, en] = phrase.map((text) => text.replace('%s', amountText(attribute, amount)));
  return { source, en };
}
