import { Color } from '#engine';

export enum RarityType {
  C = 1,
  B = 2,
  A = 3,
  S = 4,
  SS = 5,
  SSS = 6,
}

/** How a rarity is displayed. All fields except for the colours and the name are paths of images. */
export interface RarityAppearance {
  /** Frame of an item. */
  img: string;
  /** Background of an item. */
  blockImg: string;
  /** Background of a buff card. */
  buffImg: string;
  /** Image of a fragment card. */
  framgimg?: string;
  /** Tag that shows the rarity of a hero. */
  tagImg: string;
  color: Color;
  colorStr: string;
  /** Colour of the light behind rare items. */
  light?: Color;
  name?: string;
  hCardBg?: string;
  hCardBlock?: string;
  /** Tag on a hero card. */
  tag?: string;
  /** Background of a buff's speech bubble. */
  bubbleBg: string;
}

const BACKPACK_IMAGE_FOLDER = 'img/ModeBackpackHero';

/** Returns the fields for hero cards. The highest rarities have neither card images nor a name. */
const createHeroCardFields = (name: string, imageNumber: number, fragmentImageNumber: number) => ({
  name,
  framgimg: `${BACKPACK_IMAGE_FOLDER}/icon_card_0${fragmentImageNumber}`,
  hCardBg: `${BACKPACK_IMAGE_FOLDER}/ui/img_tj_zbpzd${imageNumber}`,
  hCardBlock: `${BACKPACK_IMAGE_FOLDER}/ui/img_tj_zbpzk${imageNumber}`,
  tag: `${BACKPACK_IMAGE_FOLDER}/ui/img_tj_zbbqd${imageNumber}`,
});

const createRarity = (
  rarity: number,
  letters: string,
  colorStr: string,
  bubble: string,
  card = {},
): RarityAppearance => ({
  img: `img/common/mokw_icon_midj_0${Math.min(rarity, 4)}`,
  blockImg: `${BACKPACK_IMAGE_FOLDER}/bg_icon_0${rarity}`,
  buffImg: `${BACKPACK_IMAGE_FOLDER}/bg_buff_0${rarity}`,
  tagImg: `${BACKPACK_IMAGE_FOLDER}/role/${letters}`,
  color: Color.fromHex(colorStr),
  colorStr,
  bubbleBg: `img/buff/img_buff_${bubble}`,
  ...card,
});

const RARITIES: Record<number, RarityAppearance> = {
  [RarityType.C]: createRarity(1, 'c', '#FFFFFF', 'hui', createHeroCardFields('普通', 3, 1)),
  [RarityType.B]: createRarity(2, 'b', '#62FE8B', 'lan', createHeroCardFields('稀有', 3, 3)),
  [RarityType.A]: createRarity(3, 'a', '#B16BFF', 'zi', {
    ...createHeroCardFields('史诗', 2, 4),
    light: Color.fromHex('#d39cff'),
  }),
  [RarityType.S]: createRarity(4, 's', '#ff782e', 'cheng', {
    ...createHeroCardFields('传说', 1, 5),
    light: Color.fromHex('#ffa234'),
  }),
  [RarityType.SS]: createRarity(5, 'ss', '#d53c3c', 'h', { light: Color.fromHex('#ff5566') }),
};

/** Returns how a rarity is displayed. Unknown values are displayed like the lowest one. */
export const getRarity = (rarity: number): RarityAppearance => RARITIES[rarity] ?? RARITIES[RarityType.C];

/** Returns 1 for "C" and so on up to 5 for "SS", or -1 for an unknown text. */
export const strToRarityType = (text: string): number => ['', 'C', 'B', 'A', 'S', 'SS'].indexOf(text);

export const getRarityByStr = (text: string): RarityAppearance => getRarity(strToRarityType(text));
