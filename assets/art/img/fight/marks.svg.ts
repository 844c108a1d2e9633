import {
  clip,
  createPictureSet,
  drawGlow,
  drawHighlight,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  strokePath,
} from '../../style/draw';
import { hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon } from '../../style/path';

/** Shadows, warnings, and symbols for status effects. */
const { pictures, draw } = createPictureSet('img/fight');
export default pictures;

/** A soft shadow, flat on the ground. */
draw(
  'shadow',
  110,
  36,
  () =>
    `<g transform="scale(1 0.32)">${drawGlow(0, 0, 54, [
      [0, INK_COLOR, 0.5],
      [0.6, INK_COLOR, 0.34],
      [1, INK_COLOR, 0],
    ])}</g>`,
);

/**
 * Leather collar around one body part of a dragon. It displays the hit points of the whole segment, which consists of
 * several parts.
 */
draw(
  'collar',
  116,
  60,
  () =>
    drawShadedShape(
      closedCurve('-54,-13! -30,-19 0,-21 30,-19 54,-13! 54,15! 30,21 0,23 -30,21 -54,15!'),
      hues.leather,
      {
        shadeWidth: 6,
        highlightWidth: 4,
      },
    ) +
    [-45, 45]
      .map((x) => drawShadedShape(ellipse(x, 1, 5.5), hues.yellow, { shadeWidth: 2, highlightWidth: 1 }))
      .join('') +
    fillPath(box(-34, -14, 68, 31, 12), INK_COLOR, 0.55),
  // Nine-slice scaling stretches the middle to the width of the number.
  { border: { left: 38, right: 38, top: 0, bottom: 0 } },
);

/** A warning band across the ground, which is displayed at twice this width. */
draw('warning', 360, 130, () => {
  const band = box(-180, -46, 360, 92);
  const red = hues.red.base;
  const stripe = (y: number): string =>
    clip(
      box(-180, y, 360, 14),
      fillPath(box(-180, y, 360, 14), hues.yellow.base) +
        Array.from({ length: 22 }, (_, i) => {
          const x = -200 + i * 18;
          return fillPath(
            polygon([
              [x, y + 14],
              [x + 9, y + 14],
              [x + 17, y],
              [x + 8, y],
            ]),
            INK_COLOR,
          );
        }).join(''),
    );
  return (
    fillWithGradient(
      band,
      [0, -46, 0, 46],
      [
        [0, red, 0.75],
        [0.5, hues.red.dark, 0.35],
        [1, red, 0.75],
      ],
    ) +
    stripe(-60) +
    stripe(46)
  );
});

/** Marks the spot where an attack is about to land. */
draw(
  'herald',
  240,
  144,
  () =>
    `<g transform="scale(1 0.6)">${
      fillPath(ellipse(0, 0, 112), hues.red.base, 0.28) +
      strokePath(ellipse(0, 0, 112), hues.red.base, 9) +
      strokePath(ellipse(0, 0, 74), hues.yellow.base, 6) +
      strokePath('M0 -112L0 -52M0 112L0 52M-112 0L-52 0M112 0L52 0', hues.red.base, 9)
    }</g>`,
);

/** A translucent block of ice around a frozen fighter. */
draw('ice', 150, 170, () => {
  const block = closedCurve('-58,74! -70,18 -52,-52 -22,-76! 14,-70 46,-78! 62,-30 70,22 60,74! 6,80', 0.2);
  return (
    fillPath(block, hues.ice.base, 0.5) +
    clip(
      block,
      fillPath(polygon('-70,40 -20,-90 6,-90 -44,90 -80,90'), '#ffffff', 0.35) +
        fillPath(polygon('30,-90 44,-90 -6,90 -20,90'), '#ffffff', 0.3) +
        fillPath(polygon('-80,52 -30,40 10,62 80,44 80,90 -80,90'), hues.ice.dark, 0.45),
    ) +
    strokePath(block, hues.ice.light, 6) +
    drawHighlight(-34, -44, 12, 6) +
    drawShadedShape(polygon('-66,78 -44,40 -30,78', 3), hues.ice, { shadeWidth: 5, highlightWidth: 3 }) +
    drawShadedShape(polygon('30,80 50,34 68,80', 3), hues.ice, { shadeWidth: 5, highlightWidth: 3 })
  );
});

/** Skull above an executed enemy. An execution instantly kills an enemy that has few hit points left. */
draw('executed', 72, 72, () => {
  const skull = closedCurve('0,-28 22,-20 26,2 16,12 14,26! -14,26! -16,12 -26,2 -22,-20');
  return (
    drawShadedShape(skull, hues.white, { shadeWidth: 5, highlightWidth: 3 }) +
    fillPath(ellipse(-10, 0, 6.5, 7.5), INK_COLOR) +
    fillPath(ellipse(10, 0, 6.5, 7.5), INK_COLOR) +
    fillPath(polygon('0,8 4,15 -4,15'), INK_COLOR) +
    strokePath('M-5 19L-5 26M5 19L5 26', INK_COLOR, 3)
  );
});
