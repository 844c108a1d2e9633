import { Color } from '#engine';

export enum RarityType {
  C = 1,
  B = 2,
  A = 3,
  S = 4,
  SS = 5,
  SSS = 6,
}

/** How a grade is shown; all but the colour and the name are picture paths. */
export interface RarityLook {
  /** Item frame. */
  img: string;
  /** Item background. */
  blockImg: string;
  /** Buff card background. */
  buffImg: string;
  /** Fragment card. */
  framgimg?: string;
  /** Hero's grade tag. */
  tagImg: string;
  color: Color;
  colorStr: string;
  /** Of the light behind what is rare. */
  light?: Color;
  name?: string;
  hCardBg?: string;
  hCardBlock?: string;
  /** Hero card tag. */
  tag?: string;
  /** Buff bubble background. */
  bubbleBg: string;
}

const BACKPACK = 'img/ModeBackpackHero';

/** Grades above the cards' art have no card pictures and no name. */
const heroCard = (name: string, look: number, fragment: number) => ({
  name,
  framgimg: `${BACKPACK}/icon_card_0${fragment}`,
  hCardBg: `${BACKPACK}/ui/img_tj_zbpzd${look}`,
  hCardBlock: `${BACKPACK}/ui/img_tj_zbpzk${look}`,
  tag: `${BACKPACK}/ui/img_tj_zbbqd${look}`,
});

const grade = (number: number, letters: string, colorStr: string, bubble: string, card = {}): RarityLook => ({
  img: `img/common/mokw_icon_midj_0${Math.min(number, 4)}`,
  blockImg: `${BACKPACK}/bg_icon_0${number}`,
  buffImg: `${BACKPACK}/bg_buff_0${number}`,
  tagImg: `${BACKPACK}/role/${letters}`,
  color: Color.hex(colorStr),
  colorStr,
  bubbleBg: `img/buff/img_buff_${bubble}`,
  ...card,
});

const RARITIES: Record<number, RarityLook> = {
  [RarityType.C]: grade(1, 'c', '#FFFFFF', 'hui', heroCard('普通', 3, 1)),
  [RarityType.B]: grade(2, 'b', '#62FE8B', 'lan', heroCard('稀有', 3, 3)),
  [RarityType.A]: grade(3, 'a', '#B16BFF', 'zi', { ...heroCard('史诗', 2, 4), light: Color.hex('#d39cff') }),
  [RarityType.S]: grade(4, 's', '#ff782e', 'cheng', {
    ...heroCard('传说', 1, 5),
    light: Color.hex('#ffa234'),
  }),
  [RarityType.SS]: grade(5, 'ss', '#d53c3c', 'h', { light: Color.hex('#ff5566') }),
};

/** A grade without a look of its own is shown as the lowest. */
export const getRarity = (rarity: number): RarityLook => RARITIES[rarity] ?? RARITIES[RarityType.C];

/** "C" gives 1 and so on up to "SS"; any other text -1. */
export const strToRarityType = (text: string): number => ['', 'C', 'B', 'A', 'S', 'SS'].indexOf(text);

export const getRarityByStr = (text: string): RarityLook => getRarity(strToRarityType(text));
