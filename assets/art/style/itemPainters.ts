import { fillPath, place } from './draw';
import { drawBackpack, drawGem, drawHen } from './gems';
import { drawSack } from './money';
import { hues } from './palette';
import { star } from './path';
import { drawWeaponIcon, weaponArtById } from './weapons';

const gemPainters: Record<number, () => string> = {
  4000: () => drawGem('hexagon', hues.green, 'coin'),
  4001: () => drawGem('oval', hues.purple, 'mask'),
  4002: () => drawGem('kite', hues.blue, 'dice'),
  4003: () => drawGem('square', hues.teal, 'split'),
  4004: () => drawGem('kite', hues.red, 'drop'),
  4005: () => drawGem('square', hues.orange, 'again'),
  4010: () => drawGem('oval', hues.pink, 'shrink'),
  4011: () => drawGem('oval', hues.leaf, 'silver'),
  4012: () => place(2, 1, 0.92, drawHen),
  4013: () => place(0, 1, 0.94, drawBackpack),
  4015: () => drawWeaponIcon(5020),
  4016: () => drawGem('hexagon', hues.red, 'sword'),
  4017: () => drawGem('hexagon', hues.blue, 'haste'),
};

const drawCoinBag = (): string =>
  drawSack(hues.wood, fillPath(star(0, 14, 13, 6, 5, -90, 2), hues.yellow.base));

/**
 * Drawings of all items that fit into one cell of the backpack, by item id. Each is drawn around (0, 0) and is about 92
 * px wide.
 */
export const itemPainters: Record<number, () => string> = {
  ...Object.fromEntries(Object.keys(weaponArtById).map((id) => [id, () => drawWeaponIcon(Number(id))])),
  ...gemPainters,
  10000: drawCoinBag,
};
