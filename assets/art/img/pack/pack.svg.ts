import { CELL } from '../../style/cells';
import {
  createPicture,
  drawGlow,
  drawShadedShape,
  drawThickLine,
  fillPath,
  line,
  strokePath,
} from '../../style/draw';
import { hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve } from '../../style/path';

const drawStitches = (size: number, inset: number): string =>
  `<path fill="none" stroke="${hues.cream.light}" stroke-width="4" stroke-dasharray="12 9" stroke-linecap="round" opacity="0.75" d="${box(inset, inset, size - 2 * inset, size - 2 * inset, 22)}"/>`;

export default {
  /**
   * A backpack cell. While the player drags an item over the cell, it is tinted to show what dropping the item there
   * would do.
   */
  'img/pack/cell': createPicture(
    CELL,
    CELL,
    fillPath(box(3, 3, 104, 104, 16), '#8d7f96') +
      fillPath(box(3, 9, 104, 98, 16), '#e9e2ee') +
      fillPath(box(9, 15, 92, 86, 12), '#ffffff', 0.65),
  ),
  /** Leather frame around the cells of the backpack. */
  'img/pack/frame': createPicture(
    120,
    120,
    fillPath(box(0, 0, 120, 120, 30), INK_COLOR) +
      fillPath(box(4, 4, 112, 112, 27), hues.wood.dark) +
      fillPath(box(4, 4, 112, 106, 27), hues.wood.base) +
      drawStitches(120, 12) +
      fillPath(box(22, 25, 76, 71, 10), '#4a3a5c'),
    { border: 46 },
  ),
  /** Glow behind the backpack. It is scaled up several times to draw attention to the backpack. */
  'img/pack/light': createPicture(
    200,
    200,
    drawGlow(100, 100, 100, [
      [0, '#ffffff', 0.9],
      [0.45, '#e9e2ff', 0.55],
      [1, '#e9e2ff', 0],
    ]),
  ),
  /** Handle above the backpack. */
  'img/pack/handle': createPicture(
    280,
    62,
    drawThickLine('62,58 76,24 140,14 204,24 218,58', hues.leather, 18) +
      [62, 218]
        .map(
          (x) =>
            drawShadedShape(box(x - 25, 28, 50, 30, 9), hues.red, { shadeWidth: 5, highlightWidth: 3 }) +
            drawShadedShape(box(x - 11, 34, 22, 18, 5), hues.yellow, { shadeWidth: 3, highlightWidth: 2 }),
        )
        .join(''),
  ),
  /** Pocket that is buckled to each side of the backpack. */
  'img/pack/pocket': createPicture(
    64,
    190,
    drawShadedShape(closedCurve('60,4! 30,8 8,34 6,100 8,160 30,182 60,186!'), hues.wood, {
      shadeWidth: 8,
      highlightWidth: 4,
    }) +
      drawShadedShape(closedCurve('60,14! 26,18 8,44 6,74 30,84 60,86!'), hues.red, {
        shadeWidth: 6,
        highlightWidth: 4,
      }) +
      drawShadedShape(box(22, 70, 22, 30, 6), hues.yellow, { shadeWidth: 3, highlightWidth: 2 }),
  ),
  /** Storage slot beside the backpack. */
  'img/pack/store': createPicture(
    124,
    124,
    fillPath(box(2, 2, 120, 120, 26), INK_COLOR) +
      fillPath(box(6, 6, 112, 112, 23), hues.purple.dark) +
      fillPath(box(6, 6, 112, 106, 23), hues.purple.base) +
      fillPath(box(18, 18, 88, 84, 14), '#3d2c62'),
  ),
  /** Line from a gem to a piece of equipment that can hold it. It is drawn vertically. */
  'img/pack/line': createPicture(
    18,
    393,
    line('9,6 9,387', '#ffe766', 14) + strokePath(box(4, 2, 10, 389, 5), '#ffffff', 3),
  ),
};
