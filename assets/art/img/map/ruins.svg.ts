import {
  createPicture,
  drawGlow,
  drawShadedShape,
  fillPath,
  line,
  place,
  strokePath,
} from '../../style/draw';
import { hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse } from '../../style/path';
import { drawGrassTuft, drawRock } from '../../style/scenery';

const drawStone = (x: number, y: number, width: number, height: number): string =>
  drawShadedShape(box(x, y, width, height, 9), hues.grey, { shadeWidth: 7, highlightWidth: 4 });

/** A ruined wall that still stops bullets. */
const ruinedWall =
  fillPath(ellipse(160, 118, 152, 14), INK_COLOR, 0.25) +
  drawStone(70, 12, 82, 40) +
  drawStone(154, 20, 70, 32) +
  drawStone(14, 48, 78, 36) +
  drawStone(94, 48, 96, 36) +
  drawStone(192, 48, 84, 36) +
  drawStone(6, 82, 66, 36) +
  drawStone(74, 82, 88, 36) +
  drawStone(164, 82, 72, 36) +
  drawStone(238, 82, 74, 36) +
  line('112,60 122,68 116,76', hues.grey.dark, 4) +
  line('256,92 262,102 256,110', hues.grey.dark, 4) +
  place(40, 50, 0.7, () => drawGrassTuft(hues.leaf)) +
  place(268, 50, 0.8, () => drawGrassTuft(hues.leaf));

const CLIFF_WIDTH = 750;
/** Rocks along the lower edge of the battlefield. They tile horizontally. */
const cliffEdgeDrawing =
  fillPath(box(-10, 58, CLIFF_WIDTH + 20, 36), INK_COLOR, 0.28) +
  [-1, 0, 1, 2, 3, 4, 5, 6, 7, 8]
    .map((i) => {
      const x = i * (CLIFF_WIDTH / 8);
      const tall = [0, 14, 4, 18, 8, 12, 2, 16][(i + 8) % 8];
      return drawShadedShape(
        closedCurve(
          `${x - 6},78! ${x - 2},${44 - tall} ${x + 26},${26 - tall / 2} ${x + 66},${30 - tall} ${x + 98},${48 - tall / 2} ${x + 102},78! ${x + 50},88`,
        ),
        hues.grey,
        { shadeWidth: 9, highlightWidth: 5 },
      );
    })
    .join('');

const ARENA_SIZE = 760;
const ARENA_RING_RADII = [360, 250, 130];
/** Draws a round arena of flagstones that are laid in rings. */
function drawArena(): string {
  const middle = ARENA_SIZE / 2;
  const getJointPath = (from: number, to: number, angle: number): string => {
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    return `M${middle + from * x} ${middle + from * y}L${middle + to * x} ${middle + to * y}`;
  };
  return (
    ARENA_RING_RADII.map((r, i) =>
      drawShadedShape(ellipse(middle, middle, r), i === 1 ? hues.steel : hues.grey, {
        shadeWidth: 0,
        highlightWidth: 6,
      }),
    ).join('') +
    ARENA_RING_RADII.map((r, i) => {
      const count = [20, 14, 8][i];
      const joints = Array.from({ length: count }, (_, k) =>
        getJointPath(ARENA_RING_RADII[i + 1] ?? 46, r, (2 * Math.PI * (k + i / 2)) / count),
      );
      return strokePath(joints.join(''), hues.grey.dark, 5);
    }).join('') +
    drawShadedShape(ellipse(middle, middle, 46), hues.steel, { shadeWidth: 0, highlightWidth: 5 }) +
    [0.6, 2.3, 3.9, 5.4]
      .map((angle) =>
        place(middle + 345 * Math.cos(angle), middle + 345 * Math.sin(angle), 0.8, () => drawRock(hues.grey)),
      )
      .join('')
  );
}

/** Flash of an explosion along the lower edge of the battlefield. */
const explosionFlash = `<g transform="scale(1 0.3)">${drawGlow(375, 416, 375, [
  [0, '#ffffff', 0.95],
  [0.4, hues.yellow.light, 0.7],
  [1, hues.orange.base, 0],
])}</g>`;

/** Objects on the ground of some chapters. */
export default {
  'img/map/wall': createPicture(320, 134, ruinedWall),
  'img/map/brink': createPicture(CLIFF_WIDTH, 96, cliffEdgeDrawing),
  'img/map/flash': createPicture(CLIFF_WIDTH, 250, explosionFlash, { scale: 0.5 }),
  'img/map/arena': createPicture(ARENA_SIZE, ARENA_SIZE, drawArena(), { excludeFromAtlas: true }),
};
