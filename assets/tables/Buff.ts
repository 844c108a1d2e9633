import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import BagSkill from './BagSkill';
import { buff } from './facts/buffs/buff';
import { effects } from './facts/buffs/effects';
import { backpackMarks } from './facts/buffs/marks';
import { packCards } from './facts/buffs/packCards';
import { talents } from './facts/buffs/talents';
import { weather } from './facts/buffs/weather';
import { auras, boostIcon, CHAPTER_PIERCE, generalCards, unlockedEffect, unlocks } from './facts/cards';
import { describe } from './facts/effects';
import {
  blastOf,
  type Equipment,
  equipment,
  handSkillOf,
  skillCardOf,
  skillOf,
  supportOf,
} from './facts/equipment';
import { weaponOf } from './facts/weapons';
import Gameatr from './Gameatr';

const nameOf = (attribute: Attribute): string => Gameatr.find(({ id }) => id === attribute)!.name;

/** Cards with the same effect share the sign of the first. */
const signOf = (attribute: Attribute): string =>
  `img/icon/b${generalCards.find((card) => card.attribute === attribute)!.id}`;

const cards = generalCards.map(({ id, attribute, amount, rarity, layers, more }) =>
  buff({
    id,
    name: nameOf(attribute),
    desc: describe(attribute, amount),
    icon: signOf(attribute),
    rarity,
    isOverlay: layers,
    attr: [attribute],
    value: [[amount]],
    ...more,
  }),
);

/** Shots that pierce more than this seldom meet as many sections of a dragon: they don't gain by one more. */
const MOST_PIERCE = 3;
/** They would only let one more enemy pass before they burst. */
const MINES = 'Skill_PosExcute';

const chapterPierce = buff({
  ...cards.find(({ attr }) => attr[0] === Attribute.penNum)!,
  id: CHAPTER_PIERCE,
  skillId: BagSkill.filter(({ isPen, skillClass }) => isPen <= MOST_PIERCE && skillClass !== MINES).map(
    ({ id }) => id,
  ),
});

const skillCards = equipment.map(({ id, name, rarity }) =>
  buff({
    id: skillCardOf(id),
    name,
    desc: weaponOf(id).card,
    icon: `img/icon/r${id}`,
    rarity,
    attr: [Attribute.addSkill],
    value: [[handSkillOf(id)]],
    isSelect: 1,
  }),
);

/** The piece's own skill, and all that comes of it. */
const skillsOf = ({ id, protects }: Equipment): number[] => [
  skillOf(id),
  handSkillOf(id),
  ...(protects ? [supportOf(id)] : []),
  ...(weaponOf(id).blast ? [blastOf(id)] : []),
];

const unlockBuffs = equipment.flatMap((piece) =>
  unlocks.map(({ attribute, amount, rarity, title }, i): BuffRow => {
    const { id, name } = piece;
    const skill = skillOf(id);
    const buffId = skill + i;
    const aura = auras[buffId];
    const row = {
      id: buffId,
      name: `${name}·${aura?.title ?? title}`,
      rarity,
      icon: boostIcon(id, unlockedEffect(id, i)),
    };
    if (aura) {
      const desc = describe(aura.attribute, aura.amount);
      // The 0 keeps it at work on the backpack home, which has no such skill.
      return buff({ ...row, desc, attr: [aura.attribute], value: [[aura.amount]], skillId: [skill, 0] });
    }
    return buff({
      ...row,
      desc: name + describe(attribute, amount) + (buffId === BuffId.Sweeps ? '，改为横扫' : ''),
      attr: [attribute],
      value: [[amount]],
      skillId: skillsOf(piece),
      weight: buffId === BuffId.SpearPair ? 0.3 : undefined,
    });
  }),
);

const rows: BuffRow[] = [
  ...cards,
  chapterPierce,
  ...skillCards,
  ...unlockBuffs,
  ...talents,
  ...effects,
  ...backpackMarks,
  ...packCards,
  ...weather,
];
export default rows;
