import { clip, createPicture, drawShadedShape, fillPath, fillWithGradient, strokePath } from './draw';
import { type Hue, hues } from './palette';
import { box, ellipse, polygon } from './path';

const GATE_WIDTH = 170;
const GATE_HEIGHT = 110;
const POST_WIDTH = 26;
/** Size of the pillar between two gates, which covers the posts at which they meet. */
const PILLAR_SIZE = { width: 64, height: 140 };

/**
 * Creates the picture of a gate, which changes whatever passes through it. Nine-slice scaling can stretch the gate to
 * any size.
 */
export function createGatePicture(hue: Hue): string {
  const light = box(14, 10, GATE_WIDTH - 28, GATE_HEIGHT - 20, 6);
  const drawPost = (x: number): string =>
    drawShadedShape(box(x, 3, POST_WIDTH, GATE_HEIGHT - 6, 11), hues.white, {
      shadeWidth: 7,
      highlightWidth: 0,
      innerDrawing:
        fillPath(box(x - 2, 0, POST_WIDTH + 4, 30), hue.base) +
        fillPath(box(x - 2, GATE_HEIGHT - 26, POST_WIDTH + 4, 30), hue.dark),
    }) + fillPath(ellipse(x + POST_WIDTH / 2 - 2, 14, 5.5, 4), '#ffffff', 0.9);
  return createPicture(
    GATE_WIDTH,
    GATE_HEIGHT,
    fillWithGradient(
      light,
      [0, 10, 0, GATE_HEIGHT - 10],
      [
        [0, '#ffffff', 0.95],
        [0.16, hue.light, 0.95],
        [0.5, hue.base, 0.92],
        [1, hue.dark, 0.95],
      ],
    ) +
      clip(light, fillPath(polygon('40,110 62,110 100,0 78,0'), '#ffffff', 0.22)) +
      strokePath(light) +
      drawPost(3) +
      drawPost(GATE_WIDTH - 3 - POST_WIDTH),
    { border: { left: 36, right: 36, top: 36, bottom: 32 } },
  );
}

/** Creates the picture of the pillar between two gates. The player has to choose one of the gates. */
export function createPillarPicture(): string {
  const { width, height } = PILLAR_SIZE;
  const shaft = box(9, 18, width - 18, height - 34, 8);
  return createPicture(
    width,
    height,
    drawShadedShape(shaft, hues.yellow, { shadeWidth: 9, highlightWidth: 5 }) +
      drawShadedShape(box(3, height - 28, width - 6, 25, 9), hues.yellow, {
        shadeWidth: 7,
        highlightWidth: 4,
      }) +
      drawShadedShape(box(3, 3, width - 6, 30, 11), hues.yellow, { shadeWidth: 7, highlightWidth: 4 }) +
      fillPath(ellipse(width / 2 - 10, 14, 9, 4), '#ffffff', 0.9),
  );
}
