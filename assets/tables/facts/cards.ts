import type { BuffRow } from '#game/config/BuffCfg';
import type { WeightedIds } from '#game/config/columns';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { equipment, skillCardOf, skillOf } from './equipment';

/** A card that anybody can draw: one attribute, one amount. */
export interface GeneralCard {
  id: number;
  attribute: Attribute;
  amount: number;
  rarity: number;
  layers: number;
  /** Chance among normal cards, and among those after a video. */
  weight: number;
  highWeight: number;
  /** What a card does beyond its attribute: the class for it, and a name and text of its own. */
  more?: Pick<BuffRow, 'className'> & Partial<BuffRow>;
}

const card = (
  id: number,
  attribute: Attribute,
  amount: number,
  rarity: number,
  layers: number,
  weight: number,
  highWeight = 0,
  more?: GeneralCard['more'],
): GeneralCard => ({ id, attribute, amount, rarity, layers, weight, highWeight, more });

export const generalCards: GeneralCard[] = [
  card(1, Attribute.skilldam, 0.6, 1, 99, 100),
  card(2, Attribute.skilldam, 1, 2, 99, 60),
  card(3, Attribute.skilldam, 1.6, 3, 99, 30, 40),
  card(4, Attribute.cd, -0.1, 2, 5, 60),
  card(5, Attribute.barrageNum, 1, 3, 5, 40, 40),
  card(6, Attribute.combo, 1, 4, 2, 12, 40),
  card(7, Attribute.skillCrit, 0.1, 1, 5, 60),
  card(8, Attribute.skillCritNum, 0.5, 2, 10, 40),
  card(9, Attribute.penNum, 1, 1, 5, 40),
  card(13, Attribute.hp, 0.5, 1, 5, 30),
];

/** In this card's place the chapters deal a row of its own, and only to who gains by more pierce. */
const PIERCE = 9;
export const CHAPTER_PIERCE = 14;

/** What the first five levels of every piece unlock: always these, in this order. */
export const unlocks: { attribute: Attribute; amount: number; rarity: number; title: string }[] = [
  { attribute: Attribute.skilldam, amount: 1.5, rarity: 1, title: '强力' },
  { attribute: Attribute.barrageNum, amount: 1, rarity: 2, title: '多重' },
  { attribute: Attribute.cd, amount: -0.2, rarity: 2, title: '急速' },
  { attribute: Attribute.combo, amount: 1, rarity: 3, title: '连发' },
  { attribute: Attribute.skilldam, amount: 4, rarity: 4, title: '大师' },
];

/** Unlocks that strengthen neighbours in the backpack instead: no cards of the chapter fights. */
export const auras: Record<number, { attribute: Attribute; amount: number; title: string }> = {
  10200: { attribute: Attribute.bagGridCd, amount: -0.1, title: '加速光环' },
  10203: { attribute: Attribute.bagGridCd, amount: -0.2, title: '加速光环' },
  11200: { attribute: Attribute.bagGridDam, amount: 0.2, title: '强力光环' },
  11202: { attribute: Attribute.bagGridDam, amount: 0.4, title: '强力光环' },
};

/** What the piece's unlock of a level changes. */
export const unlockedEffect = (piece: number, level: number): Attribute =>
  (auras[skillOf(piece) + level] ?? unlocks[level]).attribute;

/** A weapon with the sign of an effect: unlocks that change the same share it. */
export const boostIcon = (piece: number, attribute: Attribute): string =>
  `img/buff/${piece}_${Attribute[attribute]}`;

const pool = (entries: [id: number, weight: number][]): WeightedIds => [
  entries.map(([id]) => id),
  entries.map(([, weight]) => weight),
];

/** Cards that give a skill. */
const skillCards = equipment.filter(({ undealt }) => !undealt).map(({ id }) => skillCardOf(id));

/** For who has all that a pool is for. */
const spare: [id: number, weight: number][] = [3, 5, 6].map((id) => [id, 1]);

export const skillChoice = pool([...skillCards.map((id): [number, number] => [id, 500]), ...spare]);

/** Of little use to a chapter's hero: whoever looks at his cards takes others. */
const modest = [7, 8, 9];

const unlockIds = equipment.flatMap(({ id }) => unlocks.map((_, i) => skillOf(id) + i));

/** The best that raised equipment unlocks, and one that everybody can have; others come only beside it. */
const LEGENDARY = 4;
const golden = unlocks.flatMap(({ rarity }, i) =>
  equipment.map(({ id }): [number, number] => [skillOf(id) + i, rarity === LEGENDARY ? 500 : rarity]),
);
export const goldenChoice = pool([[6, 500], ...golden.filter(([id]) => !auras[id]), [3, 1], [5, 1]]);

/** Cards of a fight: general ones, unlocks and, where a hero can learn them, the skills of the equipment. */
export function cardPools(options: { skills: boolean; auras: boolean }): {
  normal: WeightedIds;
  high: WeightedIds;
} {
  const unlocked = unlockIds.filter((id) => options.auras || !auras[id]);
  const skills = options.skills ? skillCards : [];
  // No dragon asks a chapter's hero how healthy he is.
  const general = generalCards.filter(({ attribute }) => !options.skills || attribute !== Attribute.hp);
  const idOf = (id: number): number => (options.skills && id === PIERCE ? CHAPTER_PIERCE : id);
  const rare = general.filter(({ highWeight }) => highWeight);
  return {
    normal: pool([
      ...general.map(({ id, weight }): [number, number] => [
        idOf(id),
        options.skills && modest.includes(id) ? 2 * weight : weight,
      ]),
      ...skills.map((id): [number, number] => [id, 25]),
      ...unlocked.map((id): [number, number] => [id, 20]),
    ]),
    high: pool([
      ...rare.map(({ id, highWeight }): [number, number] => [id, highWeight]),
      ...skills.map((id): [number, number] => [id, 60]),
      ...unlocked.map((id): [number, number] => [id, 10]),
    ]),
  };
}
