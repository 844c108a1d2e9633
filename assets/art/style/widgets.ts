import { clip, createPicture, drawShadedShape, fillPath, fillWithGradient, strokePath } from './draw';
import { type Hue, INK_COLOR } from './palette';
import { box, polygon } from './path';

/**
 * Draws the raised plate behind every button and title. It is glossy at the top, and has a thick lower edge and a
 * highlight in the corner.
 */
export function drawRaisedPlate(
  width: number,
  height: number,
  hue: Hue,
  radius = 22,
  lowerEdgeHeight = 9,
): string {
  const whole = box(2, 2, width - 4, height - 4, radius);
  const face = box(2, 2, width - 4, height - 4 - lowerEdgeHeight, radius);
  return (
    fillPath(whole, hue.dark) +
    clip(
      face,
      fillWithGradient(
        face,
        [0, 0, 0, height - lowerEdgeHeight],
        [
          [0, hue.light],
          [0.12, hue.base],
          [1, hue.base],
        ],
      ) +
        fillPath(box(9, 8, width - 18, (height - lowerEdgeHeight) * 0.4, radius * 0.7), hue.light, 0.5) +
        fillPath(box(14, 11, 16, 6, 3), '#ffffff', 0.95) +
        fillPath(box(34, 11, 6, 6, 3), '#ffffff', 0.95),
    ) +
    strokePath(whole)
  );
}

/**
 * Draws a square tile for items in the colour of a rarity. If `isFramed` is set, the tile has a bright border around a
 * dark middle.
 */
export function drawItemTile(size: number, hue: Hue, isFramed: boolean): string {
  const whole = box(3, 3, size - 6, size - 6, 20);
  if (!isFramed) {
    const rays = Array.from({ length: 6 }, (_, i) => {
      const a = (i * 60 + 12) * (Math.PI / 180);
      const b = (i * 60 + 40) * (Math.PI / 180);
      const c = size / 2;
      return fillPath(
        polygon([
          [c, c],
          [c + Math.cos(a) * size, c + Math.sin(a) * size],
          [c + Math.cos(b) * size, c + Math.sin(b) * size],
        ]),
        hue.light,
        0.3,
      );
    }).join('');
    return drawShadedShape(whole, hue, { shadeWidth: 8, highlightWidth: 5, innerDrawing: rays });
  }
  const middle = box(13, 13, size - 26, size - 28, 13);
  return (
    drawShadedShape(whole, hue, { shadeWidth: 8, highlightWidth: 4 }) +
    fillWithGradient(
      middle,
      [0, 0, 0, size],
      [
        [0, hue.dark],
        [1, hue.base],
      ],
    ) +
    fillPath(middle, INK_COLOR, 0.16) +
    strokePath(middle, hue.dark, 2.5)
  );
}

export function createButtonPicture(hue: Hue): string {
  return createPicture(92, 76, drawRaisedPlate(92, 76, hue, 20, 8), {
    border: { left: 44, right: 26, top: 38, bottom: 26 },
  });
}

/** Creates the filling of a long bar, which is glossy in its upper half. */
export function createBarFillPicture(hue: Hue): string {
  const d = box(0, 0, 40, 24, 12);
  return createPicture(
    40,
    24,
    clip(
      d,
      fillPath(d, hue.base) +
        fillPath(box(0, 16, 40, 8), hue.dark) +
        fillPath(box(7, 4, 26, 6, 3), hue.light),
    ),
    { border: { left: 14, right: 14, top: 11, bottom: 11 } },
  );
}

/** Draws a plain raised block around (0, 0), for walls, crates and cells. */
export const drawRaisedBlock = (
  hue: Hue,
  width: number,
  height: number,
  radius: number,
  inside = '',
): string =>
  drawShadedShape(box(-width / 2 + 3, -height / 2 + 3, width - 6, height - 6, radius), hue, {
    shadeWidth: 7,
    highlightWidth: 4,
    innerDrawing: inside,
  });
