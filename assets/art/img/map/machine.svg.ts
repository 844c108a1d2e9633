import { createPicture, drawGlow, fillPath, fillWithGradient } from '../../style/draw';
import { INK_COLOR } from '../../style/palette';
import { box, ellipse, getSunburstOutline, polygon } from '../../style/path';

const BACKGROUND_WIDTH = 768;
const BACKGROUND_HEIGHT = 1163;
const GLOW_CENTER = { x: BACKGROUND_WIDTH / 2, y: 560 };

/** Draws a gear wheel that is only slightly darker than the wall behind it. */
function drawGear(x: number, y: number, size: number, toothCount: number): string {
  const rimPoints = Array.from({ length: toothCount * 4 }, (_, i): [number, number] => {
    const turn = ((i + 0.5) * 2 * Math.PI) / (toothCount * 4);
    const r = size * (i % 4 < 2 ? 1 : 0.84);
    return [x + Math.cos(turn) * r, y + Math.sin(turn) * r];
  });
  return (
    fillPath(polygon(rimPoints, 4), INK_COLOR, 0.1) +
    fillPath(ellipse(x, y, size * 0.6), '#ffffff', 0.12) +
    fillPath(ellipse(x, y, size * 0.26), INK_COLOR, 0.14)
  );
}

/** The wall behind the machine in Bullet Rain. It is grey, so that each level can tint it. */
const machineWallDrawing =
  fillWithGradient(
    box(0, 0, BACKGROUND_WIDTH, BACKGROUND_HEIGHT),
    [0, 0, 0, BACKGROUND_HEIGHT],
    [
      [0, '#bcbcc8'],
      [0.5, '#e6e6ee'],
      [1, '#a8a8b8'],
    ],
  ) +
  fillPath(getSunburstOutline(GLOW_CENTER.x, GLOW_CENTER.y, 1400, 14, 0.22), '#ffffff', 0.13) +
  drawGlow(GLOW_CENTER.x, GLOW_CENTER.y, 520, [
    [0, '#ffffff', 0.5],
    [1, '#ffffff', 0],
  ]) +
  drawGear(40, 420, 150, 12) +
  drawGear(238, 560, 92, 8) +
  drawGear(720, 860, 170, 14) +
  drawGear(640, 250, 110, 9) +
  drawGear(90, 1010, 110, 9) +
  fillPath(box(0, BACKGROUND_HEIGHT - 70, BACKGROUND_WIDTH, 70), INK_COLOR, 0.12) +
  fillPath(box(0, BACKGROUND_HEIGHT - 34, BACKGROUND_WIDTH, 34), INK_COLOR, 0.14);

export default {
  'img/map/machine': createPicture(BACKGROUND_WIDTH, BACKGROUND_HEIGHT, machineWallDrawing, {
    excludeFromAtlas: true,
    scale: 0.6,
  }),
};
