import { CELL } from '../../style/cells';
import { fill, glow, line, outline, picture, toon, tube } from '../../style/draw';
import { hues, INK } from '../../style/palette';
import { blob, box } from '../../style/path';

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
  /** Lies behind the bag, many times as large: the eye goes there first. */
  'img/pack/light': picture(
    200,
    200,
    glow(100, 100, 100, [
      [0, '#ffffff', 0.9],
      [0.45, '#e9e2ff', 0.55],
      [1, '#e9e2ff', 0],
    ]),
  ),
  /** What the bag is carried by, above it; and what is buckled to its sides. */
  'img/pack/handle': picture(
    280,
    62,
    tube('62,58 76,24 140,14 204,24 218,58', hues.leather, 18) +
      [62, 218]
        .map(
          (x) =>
            toon(box(x - 25, 28, 50, 30, 9), hues.red, { shade: 5, rim: 3 }) +
            toon(box(x - 11, 34, 22, 18, 5), hues.yellow, { shade: 3, rim: 2 }),
        )
        .join(''),
  ),
  'img/pack/pocket': picture(
    64,
    190,
    toon(blob('60,4! 30,8 8,34 6,100 8,160 30,182 60,186!'), hues.wood, { shade: 8, rim: 4 }) +
      toon(blob('60,14! 26,18 8,44 6,74 30,84 60,86!'), hues.red, { shade: 6, rim: 4 }) +
      toon(box(22, 70, 22, 30, 6), hues.yellow, { shade: 3, rim: 2 }),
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
