/** The colours of the whole game. Every hue has a light, a base and a dark tone: light from the upper left. */
export interface Hue {
  light: string;
  base: string;
  dark: string;
}

const hue = (light: string, base: string, dark: string): Hue => ({ light, base, dark });

/** All outlines, and the darkest tone of everything. */
export const INK = '#2b1a40';

export const hues = {
  white: hue('#ffffff', '#f3f6ff', '#c3cdec'),
  cream: hue('#fffaf0', '#fff0d2', '#f0d2a0'),
  steel: hue('#f2f7ff', '#b9c8e2', '#7f90b8'),
  grey: hue('#c9d0e2', '#97a1bd', '#68708f'),
  night: hue('#7d86c9', '#4a4f92', '#2f3168'),
  yellow: hue('#fff0a0', '#ffcb2e', '#f29a16'),
  orange: hue('#ffc27a', '#ff8f2b', '#e0600f'),
  red: hue('#ff9c8c', '#f4483f', '#bd2440'),
  pink: hue('#ffc6dc', '#ff7fae', '#d94a86'),
  purple: hue('#dcb8ff', '#a862f5', '#7036c6'),
  blue: hue('#9fe4ff', '#38aef7', '#1c74d4'),
  ice: hue('#f0fdff', '#9fe9ff', '#48b6ee'),
  teal: hue('#a6ffe2', '#2fd6b0', '#139a92'),
  green: hue('#cdf77c', '#75d532', '#3c9f2a'),
  leaf: hue('#8fe070', '#46b04a', '#237a45'),
  wood: hue('#eab27a', '#c17a41', '#8a4a2c'),
  leather: hue('#c98a5c', '#96552f', '#643322'),
  skin: hue('#ffe9d2', '#ffd0a6', '#eea47a'),
  hair: hue('#8a5a44', '#5b3434', '#3d2130'),
} satisfies Record<string, Hue>;

export type HueName = keyof typeof hues;

/** Rarity 1 to 5: C, B, A, S, SS. */
export const rarityHues: readonly Hue[] = [hues.steel, hues.green, hues.purple, hues.orange, hues.red];

/** How strong shots have become, in three steps: in these colours the pack lights its merge levels. */
export const strengthHues: readonly Hue[] = [hues.blue, hues.yellow, hues.purple];
