import { fill, place } from './draw';
import { backpack, gem, hen } from './gems';
import { sack } from './money';
import { hues } from './palette';
import { star } from './path';
import { weaponIcon, weapons } from './weapons';

const gems: Record<number, () => string> = {
  4000: () => gem('hexagon', hues.green, 'coin'),
  4001: () => gem('oval', hues.purple, 'mask'),
  4002: () => gem('kite', hues.blue, 'dice'),
  4003: () => gem('square', hues.teal, 'split'),
  4004: () => gem('kite', hues.red, 'drop'),
  4005: () => gem('square', hues.orange, 'again'),
  4010: () => gem('oval', hues.pink, 'shrink'),
  4011: () => gem('oval', hues.leaf, 'silver'),
  4012: () => place(2, 1, 0.92, hen),
  4013: () => place(0, 1, 0.94, backpack),
  4015: () => weaponIcon(5020),
  4016: () => gem('hexagon', hues.red, 'sword'),
  4017: () => gem('hexagon', hues.blue, 'haste'),
};

const purse = (): string => sack(hues.wood, fill(star(0, 14, 13, 6, 5, -90, 2), hues.yellow.base));

/** What can lie in one cell of the pack, by id: around (0, 0), about 92 wide. */
export const things: Record<number, () => string> = {
  ...Object.fromEntries(Object.keys(weapons).map((id) => [id, () => weaponIcon(Number(id))])),
  ...gems,
  10000: purse,
};
