import { drawShadedShape, fillPath, strokePath } from './draw';
import { hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, star } from './path';

/** Draws a powder keg with a burning fuse around (0, 0). It is about 96 px tall. */
export const drawKeg = (): string =>
  drawShadedShape(closedCurve('-28,-34! 28,-34! 36,2 28,38! -28,38! -36,2'), hues.red, {
    shadeWidth: 9,
    highlightWidth: 4,
    innerDrawing:
      fillPath(box(-40, -26, 80, 8), hues.steel.dark) + fillPath(box(-40, 22, 80, 8), hues.steel.dark),
  }) +
  drawShadedShape(ellipse(0, -34, 28, 8), hues.wood, { shadeWidth: 3 }) +
  strokePath('M4 -36C6 -48 16 -48 20 -44', INK_COLOR, 8) +
  strokePath('M4 -36C6 -48 16 -48 20 -44', hues.cream.dark, 3) +
  fillPath(star(22, -43, 11, 5, 8, 0, 1), hues.yellow.base) +
  fillPath(star(22, -43, 6, 3, 8), '#ffffff') +
  drawShadedShape(star(0, 2, 18, 10, 8, -90, 2), hues.yellow, { shadeWidth: 4, highlightWidth: 2 });
