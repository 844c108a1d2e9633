import { Color } from '#engine';

/** The juice colours of the fruit types, starting with type 1. */
const FRUIT_COLORS = [
  '#8a4fd8',
  '#e8304a',
  '#ff9a2e',
  '#ffdc3c',
  '#96cf3f',
  '#f0483f',
  '#ffa98c',
  '#f7c53a',
  '#a8744a',
  '#b7dd74',
  '#f4689c',
  '#43a847',
].map((hex) => Color.fromHex(hex));

export const getFruitColor = (id: number): Color => FRUIT_COLORS[id - 1] ?? Color.WHITE;
