/*
 * Assembles a treasure chest from SVG shapes, painted from back to front around a shared origin.
 * The front and the lock plate are built once, and then the closed or the open branch decides what
 * goes behind and over them. A closed lid lies over the front, whereas an open lid, the glow and
 * the coins come before the front so that it hides their lower parts.
 */
import { clip, drawGlow, drawHighlight, drawShadedShape, fillPath, place, strokePath } from './draw';
import { drawSparkle } from './money';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon } from './path';

export interface ChestAppearance {
  bodyHue: Hue;
  trimHue: Hue;
  open?: boolean;
  /** Symbol that is drawn instead of the lock. */
  symbolDrawing?: string;
  /** Drawing behind the chest, such as horns or wings. */
  backdropDrawing?: string;
}

const drawPlankGaps = (hue: Hue, y: number, height: number): string =>
  [-14, 14].map((x) => fillPath(box(x - 1.5, y, 3, height), hue.dark)).join('');

/** Draws a treasure chest from the front, around (0, 0). It is about 92 px wide. */
export function drawChest({
  bodyHue,
  trimHue,
  open = false,
  symbolDrawing,
  backdropDrawing = '',
}: ChestAppearance): string {
  const base = box(-40, -4, 80, 44, 9);
  // `x` is the left edge. The calls with -42 and 26 cover -42 to -26 and 26 to 42, so the trim
  // sticks out 2 beyond the base on both sides.
  const corner = (x: number): string =>
    drawShadedShape(box(x, -4, 16, 44, 5), trimHue, { shadeWidth: 4, highlightWidth: 3 });
  const front =
    drawShadedShape(base, bodyHue, {
      shadeWidth: 9,
      highlightWidth: 0,
      innerDrawing: drawPlankGaps(bodyHue, -4, 50),
    }) +
    corner(-42) +
    corner(26);
  // `+` binds tighter than `??`, so a given symbol replaces the plate and both keyhole shapes
  // together.
  const plate =
    symbolDrawing ??
    drawShadedShape(box(-12, -14, 24, 27, 7), trimHue, { shadeWidth: 5 }) +
      fillPath(ellipse(0, -3, 4.2), INK_COLOR) +
      fillPath(polygon('-2.6,-3 2.6,-3 4,7 -4,7', 1), INK_COLOR);
  if (!open) {
    const lid = closedCurve('-38,-4! -38,-26 -28,-39 0,-42 28,-39 38,-26 38,-4!');
    const band = (): string =>
      drawShadedShape(
        closedCurve('-43,-4! -43,-24 -38,-36 -28,-41 -21,-38! -25,-22 -26,-4!', 0.34),
        trimHue,
        {
          shadeWidth: 4,
          highlightWidth: 3,
        },
      );
    return (
      backdropDrawing +
      front +
      drawShadedShape(lid, bodyHue, {
        shadeWidth: 7,
        highlightWidth: 5,
        innerDrawing: drawPlankGaps(bodyHue, -50, 50),
      }) +
      place(0, 0, 1, band) +
      place(0, 0, 1, band, 0, true) +
      plate +
      drawHighlight(-5, -33, 9, 2.6, 0)
    );
  }
  const lid = closedCurve('-40,-14! -46,-40 -30,-50 30,-50 46,-40 40,-14!');
  // Coins alternate between y -4 and -8 and are cut off at y 0. The front starts at y -4 and
  // covers that cut, so it must follow them. The plate moves down by 12, from a top at -14 to -2,
  // which keeps it below the open rim.
  return (
    backdropDrawing +
    drawShadedShape(lid, bodyHue, { shadeWidth: 0, highlightWidth: 5 }) +
    fillPath(closedCurve('-33,-14! -37,-36 -26,-42 26,-42 37,-36 33,-14!'), INK_COLOR) +
    drawGlow(0, -16, 42, [
      [0, '#fffbe0', 1],
      [0.45, hues.yellow.base, 0.85],
      [1, hues.yellow.base, 0],
    ]) +
    clip(
      box(-38, -60, 76, 60),
      [-24, -8, 8, 24]
        .map((x, i) => drawShadedShape(ellipse(x, -4 - (i % 2) * 4, 12, 11), hues.yellow, { shadeWidth: 4 }))
        .join(''),
    ) +
    front +
    `<g transform="translate(0 12)">${plate}</g>` +
    drawSparkle(-18, -30, 9) +
    drawSparkle(16, -36, 12) +
    strokePath('M-40 -4L40 -4')
  );
}

export const chestAppearances = {
  wood: { bodyHue: hues.wood, trimHue: hues.steel },
  gold: { bodyHue: hues.red, trimHue: hues.yellow },
  blue: { bodyHue: hues.blue, trimHue: hues.yellow },
  purple: { bodyHue: hues.purple, trimHue: hues.yellow },
} satisfies Record<string, ChestAppearance>;
