/*
 * Describes fighters by a haircut and a set of palette hues, and lists them by name. The keys and
 * colours match those of heroAppearances, but the fields have other names: cut stands where that
 * table has headgear, and cloth where it has capeHue. Nothing links the two tables, so an edit in
 * one does not reach the other.
 */
import { type Hue, hues } from './palette';

/**
 * The same seven values as Headgear, so the two unions are assignable to each other as long as
 * they stay equal.
 */
export type Haircut = 'spiky' | 'ponytail' | 'hood' | 'helmet' | 'hat' | 'tricorn' | 'crown';

/** What makes one fighter differ from another; all share one build. */
export interface HeroLook {
  /**
   * Because this and the other field names differ, a HeroLook cannot be passed where a
   * HeroAppearance is expected.
   */
  cut: Haircut;
  hair: Hue;
  shirt: Hue;
  trim: Hue;
  /** Scarf or cape. */
  cloth: Hue;
  eyes: Hue;
  /**
   * Only guard, witch and highlander set it. Code that reads it has to supply a colour for the
   * others.
   */
  skin?: Hue;
}

/**
 * Checked by satisfies, so a misspelt haircut or a missing hue fails to compile, while the keys
 * remain literal for HeroName.
 */
export const heroes = {
  /** The hero of the title picture. */
  shuai: {
    cut: 'spiky',
    hair: hues.hair,
    shirt: hues.blue,
    trim: hues.yellow,
    cloth: hues.red,
    eyes: hues.blue,
  },
  hei: {
    cut: 'hood',
    hair: hues.night,
    shirt: hues.night,
    trim: hues.purple,
    cloth: hues.purple,
    eyes: hues.purple,
  },
  mei: {
    cut: 'ponytail',
    hair: hues.pink,
    shirt: hues.white,
    trim: hues.pink,
    cloth: hues.teal,
    eyes: hues.teal,
  },
  archer: {
    cut: 'hood',
    hair: hues.yellow,
    shirt: hues.leaf,
    trim: hues.wood,
    cloth: hues.leaf,
    eyes: hues.leaf,
  },
  gunner: {
    cut: 'helmet',
    hair: hues.grey,
    shirt: hues.steel,
    trim: hues.orange,
    cloth: hues.orange,
    eyes: hues.blue,
  },
  mage: {
    cut: 'hat',
    hair: hues.steel,
    shirt: hues.purple,
    trim: hues.yellow,
    cloth: hues.blue,
    eyes: hues.purple,
  },
  captive: {
    cut: 'spiky',
    hair: hues.orange,
    shirt: hues.cream,
    trim: hues.leather,
    cloth: hues.leather,
    eyes: hues.leaf,
  },
  soldier: {
    cut: 'helmet',
    hair: hues.blue,
    shirt: hues.blue,
    trim: hues.yellow,
    cloth: hues.blue,
    eyes: hues.blue,
  },
  raider: {
    cut: 'helmet',
    hair: hues.red,
    shirt: hues.red,
    trim: hues.night,
    cloth: hues.red,
    eyes: hues.red,
  },
  /** Against the divine dragon, and in the lava. */
  golden: {
    cut: 'helmet',
    hair: hues.yellow,
    shirt: hues.yellow,
    trim: hues.red,
    cloth: hues.red,
    eyes: hues.blue,
  },
  fiery: {
    cut: 'spiky',
    hair: hues.red,
    shirt: hues.night,
    trim: hues.orange,
    cloth: hues.orange,
    eyes: hues.orange,
  },
  /** Opponents in duels. */
  rival: { cut: 'hood', hair: hues.red, shirt: hues.red, trim: hues.night, cloth: hues.red, eyes: hues.red },
  bandit: {
    cut: 'hat',
    hair: hues.leather,
    shirt: hues.wood,
    trim: hues.red,
    cloth: hues.leather,
    eyes: hues.leather,
  },
  pirate: {
    cut: 'tricorn',
    hair: hues.hair,
    shirt: hues.red,
    trim: hues.yellow,
    cloth: hues.night,
    eyes: hues.red,
  },
  /** Opponents on the ladder of the knives. */
  swallow: {
    cut: 'ponytail',
    hair: hues.night,
    shirt: hues.purple,
    trim: hues.pink,
    cloth: hues.red,
    eyes: hues.purple,
  },
  guard: {
    cut: 'helmet',
    hair: hues.orange,
    shirt: hues.orange,
    trim: hues.leather,
    cloth: hues.blue,
    eyes: hues.leather,
    skin: hues.wood,
  },
  witch: {
    cut: 'hat',
    hair: hues.orange,
    shirt: hues.night,
    trim: hues.green,
    cloth: hues.night,
    eyes: hues.red,
    skin: hues.green,
  },
  highlander: {
    cut: 'spiky',
    hair: hues.white,
    shirt: hues.leather,
    trim: hues.steel,
    cloth: hues.blue,
    eyes: hues.blue,
    skin: hues.ice,
  },
  king: {
    cut: 'crown',
    hair: hues.steel,
    shirt: hues.red,
    trim: hues.yellow,
    cloth: hues.purple,
    eyes: hues.red,
  },
} satisfies Record<string, HeroLook>;

/**
 * Derived from the keys, so it needs no upkeep of its own. It shares its name with the type in
 * heroAppearance, so take care which one an import refers to.
 */
export type HeroName = keyof typeof heroes;
