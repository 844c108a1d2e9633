import {
  clip,
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, ellipse, polygon, translatePath } from '../../style/path';
import { symbolPainters } from '../../style/symbols';

const folder = 'img/kit/';
const DARK_BOX_HUE: Hue = { light: '#6a5a9c', base: '#3d2c62', dark: INK_COLOR };

/** Draws a recessed dark field with a pale edge, which stands out both on snow and at night. */
function drawDarkRecessedBox(width: number, height: number, radius: number): string {
  const whole = box(1.5, 1.5, width - 3, height - 3, radius);
  return (
    fillPath(whole, DARK_BOX_HUE.base, 0.92) +
    clip(whole, fillPath(box(0, 0, width, 7), INK_COLOR, 0.7)) +
    strokePath(whole, '#ffffff', 2.5)
  );
}

/** Draws the filling of a thin bar. It is white, so that it can be tinted. */
function drawTintableBarFill(width: number, height: number): string {
  const whole = box(0, 0, width, height, height / 2);
  return clip(
    whole,
    fillPath(whole, '#e4e4ee') +
      fillPath(box(0, 0, width, height * 0.5), '#ffffff') +
      fillPath(box(0, height * 0.76, width, height), '#b4b4cc'),
  );
}

/** Draws a soft glow around a button or card. It is brightest at the edge of the button. */
const drawButtonGlow = (size: number, color: string): string =>
  Array.from({ length: 16 }, (_, ring) => {
    const inset = 3 * ring;
    return fillPath(
      box(inset, inset, size - 2 * inset, size - 2 * inset, 76 - inset),
      color,
      0.02 + ring * 0.007,
    );
  }).join('');

/** Draws a golden frame with a glow around it and a transparent middle. */
const drawClaimableRewardFrame = (size: number): string => {
  const drawRim = (inset: number, color: string, width: number): string =>
    strokePath(box(inset, inset, size - 2 * inset, size - 2 * inset, 42 - inset), color, width);
  const light = Array.from({ length: 5 }, (_, ring) => drawRim(4 + 4 * ring, '#ffb52e', 4.5));
  return (
    light.map((ring, i) => `<g opacity="${0.1 + 0.14 * i}">${ring}</g>`).join('') +
    drawRim(25, INK_COLOR, 12) +
    drawRim(25, '#ffae1f', 7) +
    drawRim(24, '#fff0a8', 2.5)
  );
};

/**
 * Draws a dark band between two golden edges, as wide as the screen. It makes the cards on it stand out, while the
 * fight remains visible above and below.
 */
const drawCardBackdrop = (height: number, edgeHeight: number): string => {
  const [width, lowerEdgeY] = [16, height - edgeHeight];
  const shadow = (from: number, to: number): string =>
    fillWithGradient(
      box(0, Math.min(from, to), width, edgeHeight),
      [0, from, 0, to],
      [
        [0, '#22104d', 0],
        [1, '#22104d', 0.6],
      ],
    );
  const line = (y: number): string =>
    fillPath(box(0, y - 4, width, 8), INK_COLOR) +
    fillPath(box(0, y - 2.5, width, 5), '#ffb52e') +
    fillPath(box(0, y - 2.5, width, 2), '#fff0a8');
  const ground = box(0, edgeHeight, width, height - 2 * edgeHeight);
  return (
    shadow(0, edgeHeight) +
    shadow(height, lowerEdgeY) +
    fillWithGradient(
      ground,
      [0, edgeHeight, 0, lowerEdgeY],
      [
        [0, '#5a58c8', 0.97],
        [0.3, '#2f2c86', 0.95],
        [0.7, '#25206e', 0.95],
        [1, '#1a1450', 0.97],
      ],
    ) +
    line(edgeHeight) +
    line(lowerEdgeY)
  );
};

/** Draws the head of a horned demon, which is displayed next to a boss's life bar. */
const drawDemonHead = (): string =>
  drawShadedShape(polygon('-30,-14 -40,-40 -16,-28', 5), hues.cream, { shadeWidth: 4, highlightWidth: 3 }) +
  drawShadedShape(polygon('30,-14 40,-40 16,-28', 5), hues.cream, { shadeWidth: 4, highlightWidth: 3 }) +
  drawShadedShape(ellipse(0, 0, 33, 31), hues.red, { shadeWidth: 8, highlightWidth: 4 }) +
  fillPath(polygon('-22,-10 -5,-2 -18,5', 2), INK_COLOR) +
  fillPath(polygon('22,-10 5,-2 18,5', 2), INK_COLOR) +
  fillPath(ellipse(-13, -1, 3), hues.yellow.base) +
  fillPath(ellipse(13, -1, 3), hues.yellow.base) +
  drawShadedShape(polygon('-16,12 16,12 12,22 6,15 0,23 -6,15 -12,22', 1.5), hues.white, {
    shadeWidth: 0,
    highlightWidth: 0,
  });

const moveDrawing = (x: number, y: number, art: string): string =>
  `<g transform="translate(${x} ${y})">${art}</g>`;

/** HUD elements at the edges of the screen, in the lobby and in fights. */
export default {
  [`${folder}pill`]: createPicture(60, 52, drawDarkRecessedBox(60, 52, 23), {
    border: { left: 27, right: 27, top: 25, bottom: 25 },
  }),
  /** Plain background for small pictures. It stands out from any ground. */
  [`${folder}mat`]: createPicture(64, 64, fillPath(box(0, 0, 64, 64, 22), INK_COLOR, 0.4), { border: 24 }),
  /** Darkens items and buttons that are still locked. */
  [`${folder}shade`]: createPicture(64, 64, fillPath(box(0, 0, 64, 64, 20), INK_COLOR, 0.72), { border: 24 }),
  [`${folder}glow`]: createPicture(160, 160, drawButtonGlow(160, '#ffe766'), { border: 76 }),
  /** Frame around rewards that can be claimed. The background of the reward remains visible. */
  [`${folder}calling`]: createPicture(120, 120, drawClaimableRewardFrame(120), { border: 52 }),
  [`${folder}table`]: createPicture(16, 240, drawCardBackdrop(240, 40), {
    border: { left: 4, right: 4, top: 110, bottom: 110 },
  }),
  /** A soft glow. It is white, so that it can be tinted. */
  [`${folder}aura`]: createPicture(160, 160, drawButtonGlow(160, '#ffffff'), { border: 76 }),
  [`${folder}life_back`]: createPicture(
    110,
    20,
    fillPath(box(0, 0, 110, 20, 10), INK_COLOR) + fillPath(box(4, 4, 102, 12, 6), '#5d4a80'),
  ),
  [`${folder}life_fill`]: createPicture(102, 12, drawTintableBarFill(102, 12)),
  [`${folder}boss_back`]: createPicture(
    60,
    44,
    drawShadedShape(box(3, 3, 54, 38, 19), hues.yellow, { shadeWidth: 6, highlightWidth: 3 }) +
      fillPath(box(10, 10, 40, 23, 11.5), INK_COLOR),
    { border: { left: 28, right: 28, top: 21, bottom: 21 } },
  ),
  [`${folder}boss_head`]: createPicture(92, 84, moveDrawing(46, 46, drawDemonHead())),
  /** A dark round button with a white rim, which is visible on any ground. */
  [`${folder}round`]: createPicture(
    92,
    92,
    fillPath(ellipse(46, 46, 45), INK_COLOR) +
      fillPath(ellipse(46, 46, 41), '#ffffff') +
      clip(
        ellipse(46, 46, 36),
        fillWithGradient(
          ellipse(46, 46, 36),
          [0, 10, 0, 82],
          [
            [0, hues.night.base],
            [1, hues.night.dark],
          ],
        ) + fillPath(translatePath(ellipse(46, 46, 36), 0, 58), INK_COLOR, 0.35),
      ) +
      drawHighlight(31, 24, 9, 4, -32),
  ),
  [`${folder}row`]: createPicture(48, 48, fillPath(box(0, 0, 48, 48, 14), '#ffffff', 0.14), { border: 18 }),
  [`${folder}stage`]: createPicture(
    64,
    120,
    fillPath(box(0, 6, 64, 114), DARK_BOX_HUE.dark) +
      fillWithGradient(
        box(0, 10, 64, 110),
        [0, 10, 0, 120],
        [
          [0, hues.night.base],
          [1, hues.night.dark],
        ],
      ) +
      fillPath(box(0, 10, 64, 5), hues.night.light),
    { border: { left: 20, right: 20, top: 40, bottom: 40 } },
  ),
  [`${folder}star`]: createPicture(
    56,
    56,
    withPenWidth(4, () => moveDrawing(28, 28, symbolPainters.star())),
  ),
};
