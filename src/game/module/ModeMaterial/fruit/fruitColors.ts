import { Color } from '#engine';

/** Juice of the kinds, from 1 up. */
const JUICES = [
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
].map((hex) => Color.hex(hex));

export const colorOf = (id: number): Color => JUICES[id - 1] ?? Color.WHITE;
