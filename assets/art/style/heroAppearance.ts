/*
 * Defines what distinguishes one fighter from another and lists the named fighters. The drawing
 * functions receive one HeroAppearance, choose the painters by its headgear and colour the shapes
 * with its hues. Entries take their colours from the shared palette, so a change to a palette hue
 * affects every fighter that uses it.
 */
import { type Hue, hues } from './palette';

/**
 * Tables typed as Record<Headgear, ...>, such as the portrait placements and the top-down
 * painters, must cover each value, so a new one does not compile until they have an entry for it.
 */
export type Headgear = 'spiky' | 'ponytail' | 'hood' | 'helmet' | 'hat' | 'tricorn' | 'crown';

/** Hairstyle and colours of a human fighter. All human fighters have the same build. */
export interface HeroAppearance {
  headgear: Headgear;
  /**
   * Also colours the helmet in the top-down view. The hood, hat and tricorn ignore it there and
   * use capeHue.
   */
  hairHue: Hue;
  shirtHue: Hue;
  /**
   * Used for the belt, buckle, fists and boots, so the hands look gloved whatever the skin colour
   * is.
   */
  trimHue: Hue;
  /** Colour of the scarf or cape. */
  capeHue: Hue;
  /**
   * Visible only in front views with normal eyes; sad and scared faces and the top-down view do
   * without it.
   */
  eyeHue: Hue;
  /**
   * When it is left out, the painters use hues.skin for the face, ears and neckline.
   */
  skinHue?: Hue;
}

/**
 * The satisfies clause checks every entry against HeroAppearance but keeps the exact keys. A type
 * annotation with Record<string, ...> would lose them and turn HeroName into plain string.
 */
export const heroAppearances = {
  /** The main hero, who is also in the title picture. */
  shuai: {
    headgear: 'spiky',
    hairHue: hues.hair,
    shirtHue: hues.blue,
    trimHue: hues.yellow,
    capeHue: hues.red,
    eyeHue: hues.blue,
  },
  hei: {
    headgear: 'hood',
    hairHue: hues.night,
    shirtHue: hues.night,
    trimHue: hues.purple,
    capeHue: hues.purple,
    eyeHue: hues.purple,
  },
  mei: {
    headgear: 'ponytail',
    hairHue: hues.pink,
    shirtHue: hues.white,
    trimHue: hues.pink,
    capeHue: hues.teal,
    eyeHue: hues.teal,
  },
  archer: {
    headgear: 'hood',
    hairHue: hues.yellow,
    shirtHue: hues.leaf,
    trimHue: hues.wood,
    capeHue: hues.leaf,
    eyeHue: hues.leaf,
  },
  gunner: {
    headgear: 'helmet',
    hairHue: hues.grey,
    shirtHue: hues.steel,
    trimHue: hues.orange,
    capeHue: hues.orange,
    eyeHue: hues.blue,
  },
  mage: {
    headgear: 'hat',
    hairHue: hues.steel,
    shirtHue: hues.purple,
    trimHue: hues.yellow,
    capeHue: hues.blue,
    eyeHue: hues.purple,
  },
  captive: {
    headgear: 'spiky',
    hairHue: hues.orange,
    shirtHue: hues.cream,
    trimHue: hues.leather,
    capeHue: hues.leather,
    eyeHue: hues.leaf,
  },
  soldier: {
    headgear: 'helmet',
    hairHue: hues.blue,
    shirtHue: hues.blue,
    trimHue: hues.yellow,
    capeHue: hues.blue,
    eyeHue: hues.blue,
  },
  raider: {
    headgear: 'helmet',
    hairHue: hues.red,
    shirtHue: hues.red,
    trimHue: hues.night,
    capeHue: hues.red,
    eyeHue: hues.red,
  },
  /** The hero who fights the divine dragon. */
  golden: {
    headgear: 'helmet',
    hairHue: hues.yellow,
    shirtHue: hues.yellow,
    trimHue: hues.red,
    capeHue: hues.red,
    eyeHue: hues.blue,
  },
  /** The hero of the lava challenge. */
  fiery: {
    headgear: 'spiky',
    hairHue: hues.red,
    shirtHue: hues.night,
    trimHue: hues.orange,
    capeHue: hues.orange,
    eyeHue: hues.orange,
  },
  /** Opponent in the first knife duel. */
  rival: {
    headgear: 'hood',
    hairHue: hues.red,
    shirtHue: hues.red,
    trimHue: hues.night,
    capeHue: hues.red,
    eyeHue: hues.red,
  },
  /** Opponent in Bouncy Shots. */
  bandit: {
    headgear: 'hat',
    hairHue: hues.leather,
    shirtHue: hues.wood,
    trimHue: hues.red,
    capeHue: hues.leather,
    eyeHue: hues.leather,
  },
  /** Opponent in One Shot. */
  pirate: {
    headgear: 'tricorn',
    hairHue: hues.hair,
    shirtHue: hues.red,
    trimHue: hues.yellow,
    capeHue: hues.night,
    eyeHue: hues.red,
  },
  // Opponents in the other knife duels, in the order of the levels.
  swallow: {
    headgear: 'ponytail',
    hairHue: hues.night,
    shirtHue: hues.purple,
    trimHue: hues.pink,
    capeHue: hues.red,
    eyeHue: hues.purple,
  },
  guard: {
    headgear: 'helmet',
    hairHue: hues.orange,
    shirtHue: hues.orange,
    trimHue: hues.leather,
    capeHue: hues.blue,
    eyeHue: hues.leather,
    skinHue: hues.wood,
  },
  witch: {
    headgear: 'hat',
    hairHue: hues.orange,
    shirtHue: hues.night,
    trimHue: hues.green,
    capeHue: hues.night,
    eyeHue: hues.red,
    skinHue: hues.green,
  },
  highlander: {
    headgear: 'spiky',
    hairHue: hues.white,
    shirtHue: hues.leather,
    trimHue: hues.steel,
    capeHue: hues.blue,
    eyeHue: hues.blue,
    skinHue: hues.ice,
  },
  king: {
    headgear: 'crown',
    hairHue: hues.steel,
    shirtHue: hues.red,
    trimHue: hues.yellow,
    capeHue: hues.purple,
    eyeHue: hues.red,
  },
} satisfies Record<string, HeroAppearance>;

/**
 * Follows the table: adding or renaming an entry changes this union, and code that uses a removed
 * name stops compiling.
 */
export type HeroName = keyof typeof heroAppearances;
