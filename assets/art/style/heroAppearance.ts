import { type Hue, hues } from './palette';

export type Haircut = 'spiky' | 'ponytail' | 'hood' | 'helmet' | 'hat' | 'tricorn' | 'crown';

/** Hairstyle and colours of a human fighter. All human fighters have the same build. */
export interface HeroAppearance {
  cut: Haircut;
  hair: Hue;
  shirt: Hue;
  trim: Hue;
  /** Colour of the scarf or cape. */
  capeHue: Hue;
  eyes: Hue;
  skin?: Hue;
}

export const heroes = {
  /** The main hero, who is also in the title picture. */
  shuai: {
    cut: 'spiky',
    hair: hues.hair,
    shirt: hues.blue,
    trim: hues.yellow,
    capeHue: hues.red,
    eyes: hues.blue,
  },
  hei: {
    cut: 'hood',
    hair: hues.night,
    shirt: hues.night,
    trim: hues.purple,
    capeHue: hues.purple,
    eyes: hues.purple,
  },
  mei: {
    cut: 'ponytail',
    hair: hues.pink,
    shirt: hues.white,
    trim: hues.pink,
    capeHue: hues.teal,
    eyes: hues.teal,
  },
  archer: {
    cut: 'hood',
    hair: hues.yellow,
    shirt: hues.leaf,
    trim: hues.wood,
    capeHue: hues.leaf,
    eyes: hues.leaf,
  },
  gunner: {
    cut: 'helmet',
    hair: hues.grey,
    shirt: hues.steel,
    trim: hues.orange,
    capeHue: hues.orange,
    eyes: hues.blue,
  },
  mage: {
    cut: 'hat',
    hair: hues.steel,
    shirt: hues.purple,
    trim: hues.yellow,
    capeHue: hues.blue,
    eyes: hues.purple,
  },
  captive: {
    cut: 'spiky',
    hair: hues.orange,
    shirt: hues.cream,
    trim: hues.leather,
    capeHue: hues.leather,
    eyes: hues.leaf,
  },
  soldier: {
    cut: 'helmet',
    hair: hues.blue,
    shirt: hues.blue,
    trim: hues.yellow,
    capeHue: hues.blue,
    eyes: hues.blue,
  },
  raider: {
    cut: 'helmet',
    hair: hues.red,
    shirt: hues.red,
    trim: hues.night,
    capeHue: hues.red,
    eyes: hues.red,
  },
  /** The hero who fights the divine dragon. */
  golden: {
    cut: 'helmet',
    hair: hues.yellow,
    shirt: hues.yellow,
    trim: hues.red,
    capeHue: hues.red,
    eyes: hues.blue,
  },
  /** The hero of the lava challenge. */
  fiery: {
    cut: 'spiky',
    hair: hues.red,
    shirt: hues.night,
    trim: hues.orange,
    capeHue: hues.orange,
    eyes: hues.orange,
  },
  /** Opponent in the first knife duel. */
  rival: {
    cut: 'hood',
    hair: hues.red,
    shirt: hues.red,
    trim: hues.night,
    capeHue: hues.red,
    eyes: hues.red,
  },
  /** Opponent in Bouncy Shots. */
  bandit: {
    cut: 'hat',
    hair: hues.leather,
    shirt: hues.wood,
    trim: hues.red,
    capeHue: hues.leather,
    eyes: hues.leather,
  },
  /** Opponent in One Shot. */
  pirate: {
    cut: 'tricorn',
    hair: hues.hair,
    shirt: hues.red,
    trim: hues.yellow,
    capeHue: hues.night,
    eyes: hues.red,
  },
  // Opponents in the other knife duels, in the order of the levels.
  swallow: {
    cut: 'ponytail',
    hair: hues.night,
    shirt: hues.purple,
    trim: hues.pink,
    capeHue: hues.red,
    eyes: hues.purple,
  },
  guard: {
    cut: 'helmet',
    hair: hues.orange,
    shirt: hues.orange,
    trim: hues.leather,
    capeHue: hues.blue,
    eyes: hues.leather,
    skin: hues.wood,
  },
  witch: {
    cut: 'hat',
    hair: hues.orange,
    shirt: hues.night,
    trim: hues.green,
    capeHue: hues.night,
    eyes: hues.red,
    skin: hues.green,
  },
  highlander: {
    cut: 'spiky',
    hair: hues.white,
    shirt: hues.leather,
    trim: hues.steel,
    capeHue: hues.blue,
    eyes: hues.blue,
    skin: hues.ice,
  },
  king: {
    cut: 'crown',
    hair: hues.steel,
    shirt: hues.red,
    trim: hues.yellow,
    capeHue: hues.purple,
    eyes: hues.red,
  },
} satisfies Record<string, HeroAppearance>;

export type HeroName = keyof typeof heroes;
