/*
 * Builds three button icons and a fragment marker from SVG shapes and exports them in a table from
 * picture path to picture. Each icon constant joins its shapes with `+`, and a later shape paints
 * over an earlier one. The button icons use absolute coordinates in a field of 48 by 48, while the
 * marker is smaller and scales a shared drawing to fit.
 */
import { createPicture, drawShadedShape, fillPath, place, withPenWidth } from '../../style/draw';
import { drawPlaySymbol, drawPuzzlePiece } from '../../style/money';
import { hues } from '../../style/palette';
import { box, closedCurve, polygon } from '../../style/path';

/** Rewarded ad icon, which shows a film strip with a play symbol. */
const rewardedAdIcon =
  drawShadedShape(box(3, 7, 42, 34, 8), hues.purple, { shadeWidth: 4, highlightWidth: 2 }) +
  [10, 18, 26, 34]
    .map((x) => fillPath(box(x, 10.5, 4.5, 4, 1), '#ffffff') + fillPath(box(x, 33.5, 4.5, 4, 1), '#ffffff'))
    .join('') +
  `<g transform="translate(23 24)">${drawPlaySymbol(0.55)}</g>`;

/**
 * The lid comes after the box to cover its upper edge: the box starts at y 20 and the lid ends at
 * 13 + 11 = 24. Both ribbon strips span x 20 to 28, so they must move together.
 */
const giftBoxIcon =
  drawShadedShape(box(7, 20, 34, 23, 5), hues.green, {
    shadeWidth: 5,
    highlightWidth: 2,
    innerDrawing: fillPath(box(20, 18, 8, 30), hues.yellow.base),
  }) +
  drawShadedShape(box(4, 13, 40, 11, 4), hues.green, {
    shadeWidth: 3,
    highlightWidth: 2,
    innerDrawing: fillPath(box(20, 10, 8, 20), hues.yellow.base),
  }) +
  drawShadedShape(closedCurve('24,13! 12,3 7,9 15,14! 33,14 41,9 36,3'), hues.yellow, {
    shadeWidth: 2,
    highlightWidth: 0,
  });

const shareIcon = drawShadedShape(
  polygon('26,6 44,22 26,38 26,29 13,29 5,41 6,24 14,15 26,15', 3),
  hues.yellow,
  {
    shadeWidth: 5,
    highlightWidth: 3,
  },
);

export default {
  'img/ui/icon_ads': createPicture(
    48,
    48,
    withPenWidth(3.5, () => rewardedAdIcon),
  ),
  'img/ui/icon_tltq_sx0': createPicture(
    48,
    48,
    withPenWidth(3.5, () => giftBoxIcon),
  ),
  'img/ui/bt_share': createPicture(
    48,
    48,
    withPenWidth(3.5, () => shareIcon),
  ),
  // Jigsaw piece that marks fragments of an item.
  'img/kit/fragment': createPicture(
    40,
    40,
    withPenWidth(3.5, () => place(19, 20, 0.42, () => drawPuzzlePiece(hues.yellow))),
  ),
};
