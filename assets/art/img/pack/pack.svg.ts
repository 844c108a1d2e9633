import { CELL } from '../../style/cells';
import { fill, line, outline, picture } from '../../style/draw';
import { hues, INK } from '../../style/palette';
import { box } from '../../style/path';

const stitches = (size: number, inset: number): string =>
  `<path fill="none" stroke="${hues.cream.light}" stroke-width="4" stroke-dasharray="12 9" stroke-linecap="round" opacity="0.75" d="${box(inset, inset, size - 2 * inset, size - 2 * inset, 22)}"/>`;

export default {
  /** One pocket; code says by its colour what would happen there. */
  'img/pack/cell': picture(
    CELL,
    CELL,
    fill(box(3, 3, 104, 104, 16), '#8d7f96') +
      fill(box(3, 9, 104, 98, 16), '#e9e2ee') +
      fill(box(9, 15, 92, 86, 12), '#ffffff', 0.65),
  ),
  /** The bag around them. */
  'img/pack/frame': picture(
    120,
    120,
    fill(box(0, 0, 120, 120, 30), INK) +
      fill(box(4, 4, 112, 112, 27), hues.wood.dark) +
      fill(box(4, 4, 112, 106, 27), hues.wood.base) +
      stitches(120, 12) +
      fill(box(22, 25, 76, 71, 10), '#4a3a5c'),
    { border: 46 },
  ),
  /** A pocket of its own beside the bag. */
  'img/pack/store': picture(
    124,
    124,
    fill(box(2, 2, 120, 120, 26), INK) +
      fill(box(6, 6, 112, 112, 23), hues.purple.dark) +
      fill(box(6, 6, 112, 106, 23), hues.purple.base) +
      fill(box(18, 18, 88, 84, 14), '#3d2c62'),
  ),
  /** From a gem to what it could be set into; it lies along +y. */
  'img/pack/line': picture(
    18,
    393,
    line('9,6 9,387', '#ffe766', 14) + outline(box(4, 2, 10, 389, 5), '#ffffff', 3),
  ),
};
