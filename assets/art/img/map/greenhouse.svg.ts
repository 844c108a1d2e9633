import {
  clip,
  createPicture,
  drawGlow,
  fillPath,
  fillWithGradient,
  place,
  strokePath,
} from '../../style/draw';
import { type Hue, hues } from '../../style/palette';
import { box, closedCurve, ellipse } from '../../style/path';
import { drawCloud, drawTree } from '../../style/scenery';

const BACKGROUND_WIDTH = 750;
const BACKGROUND_HEIGHT = 1140;
const BACKGROUND_OUTLINE = box(0, 0, BACKGROUND_WIDTH, BACKGROUND_HEIGHT);
const WINDOW_FRAME_COLOR = '#ffffff';

/** Returns a function that draws a large leaf. The leaf is 200 px long and points up from (0, 0). */
const createLeafPainter = (hue: Hue) => (): string => {
  const d = closedCurve('0,0! -46,-60 -52,-120 0,-204! 52,-120 46,-60');
  return (
    clip(d, fillPath(d, hue.base) + fillPath(box(0, -210, 70, 220), hue.dark, 0.35)) +
    strokePath('M0 -6L0 -186M0 -60L-30 -92M0 -60L30 -92M0 -104L-30 -136M0 -104L30 -136', hue.light, 5)
  );
};

/** Draws leaves that spread out from a corner. */
const drawLeafFan = (x: number, y: number, scale: number, angles: readonly number[]): string =>
  angles
    .map((angle, i) =>
      place(x, y, scale * (1 - 0.08 * (i % 2)), createLeafPainter(i % 2 ? hues.leaf : hues.teal), angle),
    )
    .join('');

/** Returns a function that draws a fruit tree of the orchard outside. The tree stands on (0, 0). */
const createFruitTreePainter = (fruitHue: Hue) => (): string =>
  drawTree(hues.green, false) +
  [
    [-24, -74],
    [4, -90],
    [24, -66],
    [-4, -56],
  ]
    .map(
      ([x, y]) =>
        fillPath(ellipse(x, y, 6.5), fruitHue.base) + fillPath(ellipse(x - 2, y - 2, 2), fruitHue.light),
    )
    .join('');

/** The greenhouse. It has little detail in the middle, because the fruits fall in front of it. */
const greenhouseDrawing =
  fillWithGradient(
    BACKGROUND_OUTLINE,
    [0, 0, 0, BACKGROUND_HEIGHT],
    [
      [0, '#4fb8f0'],
      [0.45, '#9fe4f8'],
      [1, '#eefce8'],
    ],
  ) +
  drawGlow(375, 560, 420, [
    [0, '#ffffff', 0.6],
    [1, '#ffffff', 0],
  ]) +
  place(210, 420, 1, () => drawCloud('#ffffff', '#c4ecf8')) +
  place(560, 560, 0.8, () => drawCloud('#ffffff', '#c4ecf8')) +
  fillPath(
    closedCurve('-20,960! 120,900 260,930 400,890 560,930 690,900 780,940! 780,1160! -20,1160!'),
    '#a6e08c',
  ) +
  fillPath(closedCurve('-20,1040! 160,1000 340,1030 520,1000 780,1040! 780,1160! -20,1160!'), '#82cf74') +
  place(150, 1010, 2, createFruitTreePainter(hues.red)) +
  place(395, 1000, 1.5, createFruitTreePainter(hues.yellow)) +
  place(610, 1015, 2.2, createFruitTreePainter(hues.orange)) +
  fillWithGradient(
    box(0, 700, BACKGROUND_WIDTH, BACKGROUND_HEIGHT),
    [0, 700, 0, 1100],
    [
      [0, '#e6fbf4', 0],
      [1, '#e6fbf4', 0.6],
    ],
  ) +
  // Frames of the window panes below the round roof.
  strokePath('M0 330C60 140 220 40 375 40C530 40 690 140 750 330', WINDOW_FRAME_COLOR, 16) +
  strokePath(
    'M375 40L375 1140M187 92L187 1140M563 92L563 1140M0 330L750 330M0 640L750 640M0 950L750 950',
    WINDOW_FRAME_COLOR,
    9,
  ) +
  fillPath(ellipse(375, 330, 16), WINDOW_FRAME_COLOR) +
  drawLeafFan(-10, 1150, 1.15, [58, 36, 14, -8]) +
  drawLeafFan(760, 1150, 1.15, [-58, -36, -14, 8]) +
  drawLeafFan(-20, 300, 0.95, [150, 122, 96]) +
  drawLeafFan(770, 300, 0.95, [-150, -122, -96]) +
  fillPath(BACKGROUND_OUTLINE, '#f2fff8', 0.1);

/** Background of the fruit puzzle. */
export default {
  'img/map/greenhouse': createPicture(BACKGROUND_WIDTH, BACKGROUND_HEIGHT, greenhouseDrawing, {
    scale: 0.7,
    excludeFromAtlas: true,
  }),
};
