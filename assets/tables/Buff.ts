import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import BagSkill from './BagSkill';
import { backpackBuffs } from './facts/buffs/backpack';
import { backpackCards } from './facts/buffs/backpackCards';
import { createBuffRow } from './facts/buffs/buff';
import { effects } from './facts/buffs/effects';
import { talentBuffRows } from './facts/buffs/talents';
import { weather } from './facts/buffs/weather';
import {
  attributeCards,
  auraCardsById,
  equipmentCards,
  getAttributeOfCardUnlockedAtLevel,
  getCardIconPath,
  PIERCING_CARD_ID_FOR_CHAPTERS,
} from './facts/cards';
import { describeEffect } from './facts/effectTexts';
import {
  type Equipment,
  equipment,
  getBlastSkillId,
  getChapterSkillId,
  getEquipmentSkillId,
  getSkillCardId,
  getSupportSkillId,
} from './facts/equipment';
import { getWeapon } from './facts/weapons';
import Gameatr from './Gameatr';

const getAttributeName = (attribute: Attribute): string => Gameatr.find(({ id }) => id === attribute)!.name;

/**
 * Returns the path of a card's icon. If several cards have the same effect, they use the icon of the first of these
 * cards.
 */
const getAttributeCardIconPath = (attribute: Attribute): string =>
  `img/icon/b${attributeCards.find((card) => card.attribute === attribute)!.id}`;

const attributeCardRows = attributeCards.map(
  ({ id, attribute, attributeBonus, rarity, maxStacks, extraColumns }) =>
    createBuffRow({
      id,
      name: getAttributeName(attribute),
      desc: describeEffect(attribute, attributeBonus),
      icon: getAttributeCardIconPath(attribute),
      rarity,
      isOverlay: maxStacks,
      attr: [attribute],
      value: [[attributeBonus]],
      ...extraColumns,
    }),
);

/**
 * Bullets that already pierce more dragon segments than this don't benefit from more piercing, because they rarely hit
 * that many segments.
 */
const MAX_USEFUL_PIERCE_COUNT = 3;
/**
 * Skill class of mines. They don't benefit from more piercing: a mine would only let another enemy pass before it
 * explodes.
 */
const LANDMINE_SKILL_CLASS_NAME = 'Skill_PosExcute';

const piercingBuffRowForChapters = createBuffRow({
  ...attributeCardRows.find(({ attr }) => attr[0] === Attribute.penNum)!,
  id: PIERCING_CARD_ID_FOR_CHAPTERS,
  skillId: BagSkill.filter(
    ({ isPen, skillClass }) => isPen <= MAX_USEFUL_PIERCE_COUNT && skillClass !== LANDMINE_SKILL_CLASS_NAME,
  ).map(({ id }) => id),
});

const skillCardRows = equipment.map(({ id, name, rarity }) =>
  createBuffRow({
    id: getSkillCardId(id),
    name,
    desc: getWeapon(id).cardDescription,
    icon: `img/icon/r${id}`,
    rarity,
    attr: [Attribute.addSkill],
    value: [[getChapterSkillId(id)]],
    isSelect: 1,
  }),
);

/** Returns the ids of all skills of a piece of equipment. */
const getEquipmentSkillIds = ({ id, supportType }: Equipment): number[] => [
  getEquipmentSkillId(id),
  getChapterSkillId(id),
  ...(supportType ? [getSupportSkillId(id)] : []),
  ...(getWeapon(id).blastSkill ? [getBlastSkillId(id)] : []),
];

const equipmentCardRows = equipment.flatMap((piece) =>
  equipmentCards.map(({ attribute, amount, rarity, title }, i): BuffRow => {
    const { id, name } = piece;
    const skill = getEquipmentSkillId(id);
    const buffId = skill + i;
    const aura = auraCardsById[buffId];
    const row = {
      id: buffId,
      name: `${name}·${aura?.title ?? title}`,
      rarity,
      icon: getCardIconPath(id, getAttributeOfCardUnlockedAtLevel(id, i)),
    };
    if (aura) {
      const desc = describeEffect(aura.attribute, aura.amount);
      // The 0 in `skillId` makes the buff work even if its owner doesn't have the skill, as is the case for the hero of
      // the backpack battle.
      return createBuffRow({
        ...row,
        desc,
        attr: [aura.attribute],
        value: [[aura.amount]],
        skillId: [skill, 0],
      });
    }
    return createBuffRow({
      ...row,
      desc: [
        name,
        // In the backpack battle, the ring heals the hero instead of attacking.
        piece.supportType === 'heal' && attribute === Attribute.skilldam ? '治疗和' : '',
        describeEffect(attribute, amount),
        buffId === BuffId.SweepingBlade ? '，改为横扫' : '',
      ].join(''),
      attr: [attribute],
      value: [[amount]],
      skillId: getEquipmentSkillIds(piece),
      weight: buffId === BuffId.SpearsAttackTwice ? 0.3 : undefined,
    });
  }),
);

const rows: BuffRow[] = [
  ...attributeCardRows,
  piercingBuffRowForChapters,
  ...skillCardRows,
  ...equipmentCardRows,
  ...talentBuffRows,
  ...effects,
  ...backpackBuffs,
  ...backpackCards,
  ...weather,
];
export default rows;
