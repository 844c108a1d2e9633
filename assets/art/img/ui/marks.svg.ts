/*
 * Draws a film strip, a gift box and an arrow as joined SVG shapes, and wraps them as pictures
 * under the paths that serve as their keys. The order inside each constant is the paint order,
 * from back to front. A fourth entry scales the shared fragment drawing to 0.42 for a smaller
 * field.
 */
import { fill, picture, place, toon, withPen } from '../../style/draw';
import { fragment, playSign } from '../../style/money';
import { hues } from '../../style/palette';
import { blob, box, polygon } from '../../style/path';

/** Film strip with a play sign. */
const film =
  toon(box(3, 7, 42, 34, 8), hues.purple, { shade: 4, rim: 2 }) +
  [10, 18, 26, 34]
    .map((x) => fill(box(x, 10.5, 4.5, 4, 1), '#ffffff') + fill(box(x, 33.5, 4.5, 4, 1), '#ffffff'))
    .join('') +
  `<g transform="translate(23 24)">${playSign(0.55)}</g>`;

/**
 * The lid overhangs the box by 3 on each side (4 to 44 against 7 to 41). The bow comes last,
 * because its lower points at y 14 overlap the lid's top at y 13.
 */
const gift =
  toon(box(7, 20, 34, 23, 5), hues.green, {
    shade: 5,
    rim: 2,
    inside: fill(box(20, 18, 8, 30), hues.yellow.base),
  }) +
  toon(box(4, 13, 40, 11, 4), hues.green, {
    shade: 3,
    rim: 2,
    inside: fill(box(20, 10, 8, 20), hues.yellow.base),
  }) +
  toon(blob('24,13! 12,3 7,9 15,14! 33,14 41,9 36,3'), hues.yellow, { shade: 2, rim: 0 });

const forward = toon(polygon('26,6 44,22 26,38 26,29 13,29 5,41 6,24 14,15 26,15', 3), hues.yellow, {
  shade: 5,
  rim: 3,
});

export default {
  'img/ui/icon_ads': picture(
    48,
    48,
    withPen(3.5, () => film),
  ),
  'img/ui/icon_tltq_sx0': picture(
    48,
    48,
    withPen(3.5, () => gift),
  ),
  'img/ui/bt_share': picture(
    48,
    48,
    withPen(3.5, () => forward),
  ),
  // Marks a thing that is only a fragment.
  'img/kit/fragment': picture(
    40,
    40,
    withPen(3.5, () => place(19, 20, 0.42, () => fragment(hues.yellow))),
  ),
};
