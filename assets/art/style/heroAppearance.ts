import { type Hue, hues } from './palette';

export type Headgear = 'spiky' | 'ponytail' | 'hood' | 'helmet' | 'hat' | 'tricorn' | 'crown';

/** Hairstyle and colours of a human fighter. All human fighters have the same build. */
export interface HeroAppearance {
  headgear: Headgear;
  hair: Hue;
  shirt: Hue;
  trimHue: Hue;
  /** Colour of the scarf or cape. */
  capeHue: Hue;
  eyes: Hue;
  skin?: Hue;
}

export const heroes = {
  /** The main hero, who is also in the title picture. */
  shuai: {
    headgear: 'spiky',
    hair: hues.hair,
    shirt: hues.blue,
    trimHue: hues.yellow,
    capeHue: hues.red,
    eyes: hues.blue,
  },
  hei: {
    headgear: 'hood',
    hair: hues.night,
    shirt: hues.night,
    trimHue: hues.purple,
    capeHue: hues.purple,
    eyes: hues.purple,
  },
  mei: {
    headgear: 'ponytail',
    hair: hues.pink,
    shirt: hues.white,
    trimHue: hues.pink,
    capeHue: hues.teal,
    eyes: hues.teal,
  },
  archer: {
    headgear: 'hood',
    hair: hues.yellow,
    shirt: hues.leaf,
    trimHue: hues.wood,
    capeHue: hues.leaf,
    eyes: hues.leaf,
  },
  gunner: {
    headgear: 'helmet',
    hair: hues.grey,
    shirt: hues.steel,
    trimHue: hues.orange,
    capeHue: hues.orange,
    eyes: hues.blue,
  },
  mage: {
    headgear: 'hat',
    hair: hues.steel,
    shirt: hues.purple,
    trimHue: hues.yellow,
    capeHue: hues.blue,
    eyes: hues.purple,
  },
  captive: {
    headgear: 'spiky',
    hair: hues.orange,
    shirt: hues.cream,
    trimHue: hues.leather,
    capeHue: hues.leather,
    eyes: hues.leaf,
  },
  soldier: {
    headgear: 'helmet',
    hair: hues.blue,
    shirt: hues.blue,
    trimHue: hues.yellow,
    capeHue: hues.blue,
    eyes: hues.blue,
  },
  raider: {
    headgear: 'helmet',
    hair: hues.red,
    shirt: hues.red,
    trimHue: hues.night,
    capeHue: hues.red,
    eyes: hues.red,
  },
  /** The hero who fights the divine dragon. */
  golden: {
    headgear: 'helmet',
    hair: hues.yellow,
    shirt: hues.yellow,
    trimHue: hues.red,
    capeHue: hues.red,
    eyes: hues.blue,
  },
  /** The hero of the lava challenge. */
  fiery: {
    headgear: 'spiky',
    hair: hues.red,
    shirt: hues.night,
    trimHue: hues.orange,
    capeHue: hues.orange,
    eyes: hues.orange,
  },
  /** Opponent in the first knife duel. */
  rival: {
    headgear: 'hood',
    hair: hues.red,
    shirt: hues.red,
    trimHue: hues.night,
    capeHue: hues.red,
    eyes: hues.red,
  },
  /** Opponent in Bouncy Shots. */
  bandit: {
    headgear: 'hat',
    hair: hues.leather,
    shirt: hues.wood,
    trimHue: hues.red,
    capeHue: hues.leather,
    eyes: hues.leather,
  },
  /** Opponent in One Shot. */
  pirate: {
    headgear: 'tricorn',
    hair: hues.hair,
    shirt: hues.red,
    trimHue: hues.yellow,
    capeHue: hues.night,
    eyes: hues.red,
  },
  // Opponents in the other knife duels, in the order of the levels.
  swallow: {
    headgear: 'ponytail',
    hair: hues.night,
    shirt: hues.purple,
    trimHue: hues.pink,
    capeHue: hues.red,
    eyes: hues.purple,
  },
  guard: {
    headgear: 'helmet',
    hair: hues.orange,
    shirt: hues.orange,
    trimHue: hues.leather,
    capeHue: hues.blue,
    eyes: hues.leather,
    skin: hues.wood,
  },
  witch: {
    headgear: 'hat',
    hair: hues.orange,
    shirt: hues.night,
    trimHue: hues.green,
    capeHue: hues.night,
    eyes: hues.red,
    skin: hues.green,
  },
  highlander: {
    headgear: 'spiky',
    hair: hues.white,
    shirt: hues.leather,
    trimHue: hues.steel,
    capeHue: hues.blue,
    eyes: hues.blue,
    skin: hues.ice,
  },
  king: {
    headgear: 'crown',
    hair: hues.steel,
    shirt: hues.red,
    trimHue: hues.yellow,
    capeHue: hues.purple,
    eyes: hues.red,
  },
} satisfies Record<string, HeroAppearance>;

export type HeroName = keyof typeof heroes;
