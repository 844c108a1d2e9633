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
import {
  auraCards,
  CHAPTER_PIERCE_CARD,
  equipmentCards,
  generalCards,
  getCardIcon,
  getUnlockedAttribute,
} from './facts/cards';
import { describeEffect } from './facts/effectTexts';
import {
  type Equipment,
  equipment,
  getBlastSkillId,
  getChapterSkillId,
  getSkillCardId,
  getSkillId,
  getSupportSkillId,
} from './facts/equipment';
import { getWeapon } from './facts/weapons';
import Gameatr from './Gameatr';

const getName = (attribute: Attribute): string => Gameatr.find(({ id }) => id === attribute)!.name;

/**
 * Returns the path of a card's icon. If several cards have the same effect, they use the icon of the first of these
 * cards.
 */
const getIcon = (attribute: Attribute): string =>
  `img/icon/b${generalCards.find((card) => card.attribute === attribute)!.id}`;

const generalCardBuffs = generalCards.map(({ id, attribute, amount, rarity, layers, extraColumns }) =>
  buff({
    id,
    name: getName(attribute),
    desc: describeEffect(attribute, amount),
    icon: getIcon(attribute),
    rarity,
    isOverlay: layers,
    attr: [attribute],
    value: [[amount]],
    ...extraColumns,
  }),
);

/**
 * Bullets that already pierce more dragon segments than this don't benefit from more piercing, because they rarely hit
 * that many segments.
 */
const MAX_PIERCE = 3;
/**
 * Skill class of mines. They don't benefit from more piercing, because it would only let another enemy pass before they
 * explode.
 */
const MINE_CLASS = 'Skill_PosExcute';

const chapterPierceBuff = buff({
  ...generalCardBuffs.find(({ attr }) => attr[0] === Attribute.penNum)!,
  id: CHAPTER_PIERCE_CARD,
  skillId: BagSkill.filter(({ isPen, skillClass }) => isPen <= MAX_PIERCE && skillClass !== MINE_CLASS).map(
    ({ id }) => id,
  ),
});

const skillCardBuffs = equipment.map(({ id, name, rarity }) =>
  buff({
    id: getSkillCardId(id),
    name,
    desc: getWeapon(id).card,
    icon: `img/icon/r${id}`,
    rarity,
    attr: [Attribute.addSkill],
    value: [[getChapterSkillId(id)]],
    isSelect: 1,
  }),
);

/** Returns the ids of all skills of a piece of equipment. */
const getSkillIds = ({ id, protects }: Equipment): number[] => [
  getSkillId(id),
  getChapterSkillId(id),
  ...(protects ? [getSupportSkillId(id)] : []),
  ...(getWeapon(id).blast ? [getBlastSkillId(id)] : []),
];

const unlockBuffs = equipment.flatMap((piece) =>
  equipmentCards.map(({ attribute, amount, rarity, title }, i): BuffRow => {
    const { id, name } = piece;
    const skill = getSkillId(id);
    const buffId = skill + i;
    const aura = auraCards[buffId];
    const row = {
      id: buffId,
      name: `${name}·${aura?.title ?? title}`,
      rarity,
      icon: getCardIcon(id, getUnlockedAttribute(id, i)),
    };
    if (aura) {
      const desc = describeEffect(aura.attribute, aura.amount);
      // The 0 makes the buff work without the skill, too. This is necessary because the home in the backpack battle
      // doesn't have the skill.
      return buff({ ...row, desc, attr: [aura.attribute], value: [[aura.amount]], skillId: [skill, 0] });
    }
    return buff({
      ...row,
      desc: name + describeEffect(attribute, amount) + (buffId === BuffId.SweepingBlade ? '，改为横扫' : ''),
      attr: [attribute],
      value: [[amount]],
      skillId: getSkillIds(piece),
      weight: buffId === BuffId.SpearPair ? 0.3 : undefined,
    });
  }),
);

const rows: BuffRow[] = [
  ...generalCardBuffs,
  chapterPierceBuff,
  ...skillCardBuffs,
  ...unlockBuffs,
  ...talents,
  ...effects,
  ...backpackMarks,
  ...packCards,
  ...weather,
];
export default rows;
