import type { BuffRow } from '#game/config/BuffCfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { equipment, getEquipmentSkillId, getSkillCardId } from './equipment';
import { getRangeInChapters } from './weapons';

/** A card that is available to every player. It changes one attribute by a fixed amount. */
export interface AttributeCard {
  id: number;
  attribute: Attribute;
  attributeBonus: number;
  rarity: number;
  maxStacks: number;
  /** Probability weight among the normal cards. */
  weight: number;
  /** Probability weight among the better cards, for which the player may have to watch an ad. */
  weightAfterAd: number;
  /** Additional columns of the card's row, if the card does more than change an attribute. */
  extraColumns?: Pick<BuffRow, 'className'> & Partial<BuffRow>;
}

const createAttributeCard = (
  id: number,
  attribute: Attribute,
  amount: number,
  rarity: number,
  stacks: number,
  weight: number,
  highWeight = 0,
  more?: AttributeCard['extraColumns'],
): AttributeCard => ({
  id,
  attribute,
  attributeBonus: amount,
  rarity,
  maxStacks: stacks,
  weight,
  weightAfterAd: highWeight,
  extraColumns: more,
});

export const attributeCards: AttributeCard[] = [
  createAttributeCard(1, Attribute.skilldam, 0.6, 1, 99, 100),
  createAttributeCard(2, Attribute.skilldam, 1, 2, 99, 60),
  createAttributeCard(3, Attribute.skilldam, 1.6, 3, 99, 30, 40),
  createAttributeCard(4, Attribute.cd, -0.1, 2, 5, 60),
  createAttributeCard(5, Attribute.barrageNum, 1, 3, 5, 40, 40),
  createAttributeCard(6, Attribute.combo, 1, 4, 2, 12, 40),
  createAttributeCard(7, Attribute.skillCrit, 0.1, 1, 5, 60),
  createAttributeCard(8, Attribute.skillCritNum, 0.5, 2, 10, 40),
  createAttributeCard(9, Attribute.penNum, 1, 1, 5, 40),
  createAttributeCard(13, Attribute.hp, 0.5, 1, 5, 30),
];

/** Card that lets bullets pierce one more enemy. It is not used in chapters. */
const PIERCING_CARD_ID_OUTSIDE_CHAPTERS = 9;
/**
 * Card that lets bullets pierce one more enemy in chapters. It is only offered to heroes who benefit from more
 * piercing.
 */
export const PIERCING_CARD_ID_FOR_CHAPTERS = 14;

/** Cards that the first five levels of every piece of equipment unlock, in this order. */
export const equipmentCards: { attribute: Attribute; amount: number; rarity: number; title: string }[] = [
  { attribute: Attribute.skilldam, amount: 1.5, rarity: 1, title: '强力' },
  { attribute: Attribute.barrageNum, amount: 1, rarity: 2, title: '多重' },
  { attribute: Attribute.cd, amount: -0.2, rarity: 2, title: '急速' },
  { attribute: Attribute.combo, amount: 1, rarity: 3, title: '连发' },
  { attribute: Attribute.skilldam, amount: 4, rarity: 4, title: '大师' },
];

/**
 * Cards that strengthen the neighbouring items in the backpack. They replace some of the `equipmentCards`, but are
 * never offered in chapters.
 */
export const auraCardsById: Record<number, { attribute: Attribute; amount: number; title: string }> = {
  10200: { attribute: Attribute.bagGridCd, amount: -0.1, title: '加速光环' },
  10203: { attribute: Attribute.bagGridCd, amount: -0.2, title: '加速光环' },
  11200: { attribute: Attribute.bagGridDam, amount: 0.2, title: '强力光环' },
  11202: { attribute: Attribute.bagGridDam, amount: 0.4, title: '强力光环' },
};

/** Returns which attribute is changed by the card that a piece of equipment unlocks at `level`. */
export const getAttributeOfCardUnlockedAtLevel = (equipmentId: number, level: number): Attribute =>
  (auraCardsById[getEquipmentSkillId(equipmentId) + level] ?? equipmentCards[level]).attribute;

/**
 * Returns the path of a card's icon, which shows the weapon and a symbol for the attribute. Cards that change the same
 * attribute share an icon.
 */
export const getCardIconPath = (equipmentId: number, attribute: Attribute): string =>
  `img/buff/${equipmentId}_${Attribute[attribute]}`;

const createCardPool = (entries: [id: number, weight: number][]): WeightedIds => [
  entries.map(([id]) => id),
  entries.map(([, weight]) => weight),
];

const chapterWeapons = equipment.filter(({ isNeverOfferedInChapters }) => !isNeverOfferedInChapters);
/** Cards that teach the hero the skill of a piece of equipment. */
const skillCardIds = chapterWeapons.map(({ id }) => getSkillCardId(id));

/** Cards for players who already have all other cards in the pool. */
const fallbackCardWeights: [id: number, weight: number][] = [3, 5, 6].map((id) => [id, 1]);

export const skillCardPool = createCardPool([
  ...skillCardIds.map((id): [number, number] => [id, 500]),
  ...fallbackCardWeights,
]);

/** With a shorter range, a hero without other weapons would be idle until the dragons have come closer. */
const MIN_RANGE_OF_FIRST_WEAPON = 1400;

/**
 * Cards for heroes who start without a weapon. They could never win if they got another card instead. Weapons with a
 * short range are only offered to players who have hardly any others.
 */
export const firstWeaponCardPool = createCardPool(
  chapterWeapons.map(({ id }) => [
    getSkillCardId(id),
    getRangeInChapters(id) < MIN_RANGE_OF_FIRST_WEAPON ? 1 : 500,
  ]),
);

/**
 * Cards that are of little use in chapters. They are twice as frequent there, which rewards players who read the cards
 * before they choose.
 */
const weakCardIds = [7, 8, 9];

const equipmentCardIds = equipment.flatMap(({ id }) =>
  equipmentCards.map((_, i) => getEquipmentSkillId(id) + i),
);

/**
 * Rarity of the best cards that equipment unlocks. Golden chests mostly offer these legendary cards and one general
 * card, because the weights of all other cards are very low.
 */
const LEGENDARY_RARITY = 4;
const goldenChestCardWeights = equipmentCards.flatMap(({ rarity }, i) =>
  equipment.map(({ id }): [number, number] => [
    getEquipmentSkillId(id) + i,
    rarity === LEGENDARY_RARITY ? 500 : rarity,
  ]),
);
export const goldenChestCardPool = createCardPool([
  [6, 500],
  ...goldenChestCardWeights.filter(([id]) => !auraCardsById[id]),
  [3, 1],
  [5, 1],
]);

/**
 * Returns the card pools of a fight, which contain general cards and cards that equipment unlocks. If `skills` is set,
 * the pools also contain cards that teach the hero new skills. If `auras` is set, they also contain `auraCardsById`.
 */
export function createCardPools(options: { skills: boolean; auras: boolean }): {
  normal: WeightedIds;
  high: WeightedIds;
} {
  const unlocked = equipmentCardIds.filter((id) => options.auras || !auraCardsById[id]);
  const skills = options.skills ? skillCardIds : [];
  // In chapters, cards that add hit points aren't offered, because hit points don't protect the hero from dragons.
  const general = attributeCards.filter(({ attribute }) => !options.skills || attribute !== Attribute.hp);
  const idOf = (id: number): number =>
    options.skills && id === PIERCING_CARD_ID_OUTSIDE_CHAPTERS ? PIERCING_CARD_ID_FOR_CHAPTERS : id;
  const rare = general.filter(({ weightAfterAd }) => weightAfterAd);
  return {
    normal: createCardPool([
      ...general.map(({ id, weight }): [number, number] => [
        idOf(id),
        options.skills && weakCardIds.includes(id) ? 2 * weight : weight,
      ]),
      ...skills.map((id): [number, number] => [id, 25]),
      ...unlocked.map((id): [number, number] => [id, 20]),
    ]),
    high: createCardPool([
      ...rare.map(({ id, weightAfterAd }): [number, number] => [id, weightAfterAd]),
      ...skills.map((id): [number, number] => [id, 60]),
      ...unlocked.map((id): [number, number] => [id, 10]),
    ]),
  };
}
