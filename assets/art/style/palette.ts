/** One colour in three tones, for shapes that are lit from the upper left. */
export interface Hue {
  light: string;
  base: string;
  dark: string;
}

export const createHue = (light: string, base: string, dark: string): Hue => ({ light, base, dark });

/** Colour of all outlines, and the darkest colour in the game. */
export const INK_COLOR = '#2b1a40';

export const hues = {
  white: createHue('#ffffff', '#f3f6ff', '#c3cdec'),
  cream: createHue('#fffaf0', '#fff0d2', '#f0d2a0'),
  steel: createHue('#f2f7ff', '#b9c8e2', '#7f90b8'),
  grey: createHue('#c9d0e2', '#97a1bd', '#68708f'),
  night: createHue('#7d86c9', '#4a4f92', '#2f3168'),
  yellow: createHue('#fff0a0', '#ffcb2e', '#f29a16'),
  orange: createHue('#ffc27a', '#ff8f2b', '#e0600f'),
  red: createHue('#ff9c8c', '#f4483f', '#bd2440'),
  pink: createHue('#ffc6dc', '#ff7fae', '#d94a86'),
  purple: createHue('#dcb8ff', '#a862f5', '#7036c6'),
  blue: createHue('#9fe4ff', '#38aef7', '#1c74d4'),
  ice: createHue('#f0fdff', '#9fe9ff', '#48b6ee'),
  teal: createHue('#a6ffe2', '#2fd6b0', '#139a92'),
  green: createHue('#cdf77c', '#75d532', '#3c9f2a'),
  leaf: createHue('#8fe070', '#46b04a', '#237a45'),
  wood: createHue('#eab27a', '#c17a41', '#8a4a2c'),
  leather: createHue('#c98a5c', '#96552f', '#643322'),
  skin: createHue('#ffe9d2', '#ffd0a6', '#eea47a'),
  hair: createHue('#8a5a44', '#5b3434', '#3d2130'),
} satisfies Record<string, Hue>;

export type HueName = keyof typeof hues;

/** Colours of rarities 1 to 5, which are displayed as C, B, A, S and SS. */
export const rarityHues: readonly Hue[] = [hues.steel, hues.green, hues.purple, hues.orange, hues.red];

/** Colours of bullets at merge levels 2 to 4. Bullets strengthened by boosts use the same colours. */
export const upgradedBulletHues: readonly Hue[] = [hues.blue, hues.yellow, hues.purple];
