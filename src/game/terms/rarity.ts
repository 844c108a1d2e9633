import { Color } from '#engine';

export enum RarityType {
  C = 1,
  B = 2,
  A = 3,
  S = 4,
  SS = 5,
  SSS = 6,
}

/** Colours and images for displaying a rarity. The images are paths. */
interface RarityAppearance {
  /** Frame of an icon. */
  img: string;
  /** Background of an icon. */
  blockImg: string;
  /** Background of a buff card. */
  buffImg: string;
  /** Image of a fragment card. */
  framgimg?: string;
  /** Tag that displays the rarity of a hero. */
  tagImg: string;
  color: Color;
  colorStr: string;
  /** Colour of the light behind rare goods. */
  glowColor?: Color;
  name?: string;
  hCardBg?: string;
  hCardBlock?: string;
  /** Tag on a hero card. */
  tag?: string;
  /** Background of a buff's speech bubble. */
  bubbleBg: string;
}

const BACKPACK_IMAGE_FOLDER = 'img/ModeBackpackHero';

/** Returns the fields for rarities with hero cards. The highest rarity has no hero cards. */
const createHeroCardFields = (name: string, imageNumber: number, fragmentImageNumber: number) => ({
  name,
  framgimg: `${BACKPACK_IMAGE_FOLDER}/icon_card_0${fragmentImageNumber}`,
  hCardBg: `${BACKPACK_IMAGE_FOLDER}/ui/img_tj_zbpzd${imageNumber}`,
  hCardBlock: `${BACKPACK_IMAGE_FOLDER}/ui/img_tj_zbpzk${imageNumber}`,
  tag: `${BACKPACK_IMAGE_FOLDER}/ui/img_tj_zbbqd${imageNumber}`,
});

const createRarityAppearance = (
  rarity: number,
  tagImageName: string,
  colorStr: string,
  bubbleImageName: string,
  card: Partial<RarityAppearance> = {},
): RarityAppearance => ({
  img: `img/common/mokw_icon_midj_0${Math.min(rarity, 4)}`,
  blockImg: `${BACKPACK_IMAGE_FOLDER}/bg_icon_0${rarity}`,
  buffImg: `${BACKPACK_IMAGE_FOLDER}/bg_buff_0${rarity}`,
  tagImg: `${BACKPACK_IMAGE_FOLDER}/role/${tagImageName}`,
  color: Color.fromHex(colorStr),
  colorStr,
  bubbleBg: `img/buff/img_buff_${bubbleImageName}`,
  ...card,
});

const RARITY_APPEARANCES: Record<number, RarityAppearance> = {
  [RarityType.C]: createRarityAppearance(1, 'c', '#FFFFFF', 'hui', createHeroCardFields('普通', 3, 1)),
  [RarityType.B]: createRarityAppearance(2, 'b', '#62FE8B', 'lan', createHeroCardFields('稀有', 3, 3)),
  [RarityType.A]: createRarityAppearance(3, 'a', '#B16BFF', 'zi', {
    ...createHeroCardFields('史诗', 2, 4),
    glowColor: Color.fromHex('#d39cff'),
  }),
  [RarityType.S]: createRarityAppearance(4, 's', '#ff782e', 'cheng', {
    ...createHeroCardFields('传说', 1, 5),
    glowColor: Color.fromHex('#ffa234'),
  }),
  [RarityType.SS]: createRarityAppearance(5, 'ss', '#d53c3c', 'h', { glowColor: Color.fromHex('#ff5566') }),
};

/** Returns the colours and images for a rarity. Unknown values are treated as the lowest rarity. */
export const getRarity = (rarity: number): RarityAppearance =>
  RARITY_APPEARANCES[rarity] ?? RARITY_APPEARANCES[RarityType.C];

/** Converts a string to a rarity: 1 for "C" up to 5 for "SS", or -1 if the text is unknown. */
export const strToRarityType = (text: string): number => ['', 'C', 'B', 'A', 'S', 'SS'].indexOf(text);

export const getRarityByStr = (text: string): RarityAppearance => getRarity(strToRarityType(text));
