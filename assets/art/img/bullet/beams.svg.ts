import {
  createPictureSet,
  drawGlow,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  strokePath,
} from '../../style/draw';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, ellipse, polygon } from '../../style/path';

const { pictures, draw } = createPictureSet('img/bullet');

/** Draws a beam of light with a white core. Nine-slice scaling stretches only the part between its round ends. */
const drawBeam = (hue: Hue, width: number): string =>
  fillPath(box(-width / 2, -60, width, 120, width / 2), hue.base, 0.35) +
  fillPath(box(-width * 0.34, -57, width * 0.68, 114, width * 0.34), hue.base, 0.75) +
  fillPath(box(-width * 0.16, -54, width * 0.32, 108, width * 0.16), '#ffffff');

draw('link', 56, 120, () => drawBeam(hues.blue, 52), {
  border: { left: 27, right: 27, top: 30, bottom: 30 },
});
draw('dragonray', 124, 120, () => drawBeam(hues.purple, 116), {
  border: { left: 58, right: 58, top: 58, bottom: 58 },
});

/** The ball that fighters shoot in duels, with a trail of light behind it. In this picture, the ball flies down. */
draw(
  'ball',
  72,
  220,
  () =>
    fillWithGradient(
      polygon('-16,2 -3,-108 3,-108 16,2'),
      [0, 0, 0, -108],
      [
        [0, hues.orange.base, 0.9],
        [1, hues.yellow.light, 0],
      ],
    ) +
    drawGlow(0, 0, 35, [
      [0.4, hues.orange.base, 0.75],
      [1, hues.yellow.base, 0],
    ]) +
    drawShadedShape(ellipse(0, 0, 15), hues.yellow, { shadeWidth: 4, highlightWidth: 3 }),
);

/** Returns a function that draws one dash of the dashed aiming line in duels. */
const createAimDashPainter = (hue: Hue) => (): string =>
  fillPath(box(-7, -15, 14, 30, 7), INK_COLOR, 0.7) + fillPath(box(-4.5, -12.5, 9, 25, 4.5), hue.base);
draw('sight', 16, 40, createAimDashPainter(hues.yellow));
draw('sight_red', 16, 40, createAimDashPainter(hues.red));

/** A dot on the predicted path of a thrown knife. It is white, so that it can be tinted in the thrower's colour. */
draw(
  'dot',
  26,
  26,
  () => fillPath(ellipse(0, 0, 12), INK_COLOR, 0.7) + fillPath(ellipse(0, 0, 8.5), '#ffffff'),
);

/** A sniper's aiming line, which fades with the distance. */
draw('aim', 10, 200, () =>
  fillWithGradient(
    box(-2.5, -100, 5, 200),
    [0, 100, 0, -100],
    [
      [0, hues.red.base, 0.9],
      [0.6, hues.red.light, 0.4],
      [1, hues.red.light, 0],
    ],
  ),
);

/** A chain with a hook at its upper end. Only the links below the hook are stretched. */
draw(
  'chain',
  46,
  130,
  () =>
    Array.from({ length: 4 }, (_, i) => {
      const link = ellipse(0, 54 - i * 22, 7, 14);
      return strokePath(link, INK_COLOR, 10) + strokePath(link, hues.steel.base, 4.5);
    }).join('') +
    drawShadedShape('M0 -62L18 -36L8 -38L8 -18L-8 -18L-8 -38L-18 -36Z', hues.steel, {
      shadeWidth: 4,
      highlightWidth: 3,
    }),
  { border: { left: 0, right: 0, top: 52, bottom: 0 } },
);

/** Beams, aiming lines and chains that are stretched between two points, and the ball that duellists shoot. */
export default pictures;
