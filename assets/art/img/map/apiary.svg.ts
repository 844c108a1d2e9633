import {
  clip,
  createPicture,
  drawGlow,
  fillPath,
  fillWithGradient,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { type Hue, hues } from '../../style/palette';
import { box, closedCurve, ellipse, polygon } from '../../style/path';
import { createRandomGenerator } from '../../style/random';
import { drawFlower, drawGrassTuft, drawHill } from '../../style/scenery';

const BACKGROUND_WIDTH = 750;
const BACKGROUND_HEIGHT = 1700;
const MEADOW_Y = 1300;
/** Y coordinate of the branch from which the honeycomb hangs. */
const BRANCH_Y = 432;

const barkHue: Hue = { light: '#b98a6a', base: '#946650', dark: '#74493f' };

/** Draws `art`, and repeats it beyond both sides of the picture, so that the picture tiles horizontally. */
const drawWrappedHorizontally = (x: number, y: number, scale: number, art: () => string): string =>
  [x - BACKGROUND_WIDTH, x, x + BACKGROUND_WIDTH].map((at) => place(at, y, scale, art)).join('');

/**
 * Returns a function that draws a tree trunk. The trunk stands on (0, 0) and extends beyond the upper edge of the
 * picture.
 */
const createTrunkPainter = (hue: Hue) => (): string => {
  const d = closedCurve('-74,14! -40,-60 -34,-400 -38,-1400! 38,-1400! 34,-400 40,-60 78,14!');
  return clip(
    d,
    fillPath(d, hue.base) +
      fillPath(box(8, -1400, 90, 1420), hue.dark, 0.6) +
      fillPath(box(-60, -1400, 34, 1420), hue.light, 0.5),
  );
};

/** Draws three rows of leaves along the upper edge. The nearest row is the lightest. */
function drawCanopy(random: () => number): string {
  return [
    [330, '#237f78'],
    [250, '#2f9a78'],
    [160, '#45b36e'],
  ]
    .map(
      ([y, color]) =>
        Array.from({ length: 9 }, (_, i) => {
          const size = 66 + 34 * random();
          const at = Number(y) - 30 * random();
          return drawWrappedHorizontally((i / 9) * BACKGROUND_WIDTH, 0, 1, () =>
            fillPath(ellipse(0, at, size, size * 0.8), String(color)),
          );
        }).join('') + fillPath(box(0, 0, BACKGROUND_WIDTH, Number(y) - 20), String(color)),
    )
    .join('');
}

/** Draws a beehive made of woven straw. */
const drawBeehive = (): string => {
  const d = closedCurve('-62,0! -66,-52 -44,-104 0,-124 44,-104 66,-52 62,0!');
  return (
    fillPath(ellipse(0, 0, 84, 16), '#3f9a4c', 0.5) +
    clip(
      d,
      fillPath(d, '#f2c768') +
        [-100, -76, -50, -24]
          .map((y) => strokePath(`M-80 ${y}C-30 ${y + 14} 30 ${y + 14} 80 ${y}`, '#d79c40', 6))
          .join('') +
        fillPath(box(22, -130, 60, 140), '#c98a34', 0.35),
    ) +
    fillPath(ellipse(0, -22, 15, 17), '#6b4030')
  );
};

const random = createRandomGenerator(9);
const landscapeDrawing =
  fillWithGradient(
    box(0, 0, BACKGROUND_WIDTH, BACKGROUND_HEIGHT),
    [0, 0, 0, MEADOW_Y],
    [
      [0, '#1f6fb4'],
      [0.5, '#4ab4e4'],
      [1, '#a4ecc4'],
    ],
  ) +
  drawWrappedHorizontally(
    150,
    MEADOW_Y - 40,
    0.62,
    createTrunkPainter({ light: '#4a9fd0', base: '#3a8cc2', dark: '#2f7cb4' }),
  ) +
  drawWrappedHorizontally(
    610,
    MEADOW_Y - 30,
    0.7,
    createTrunkPainter({ light: '#4a9fd0', base: '#3a8cc2', dark: '#2f7cb4' }),
  ) +
  drawWrappedHorizontally(
    262,
    MEADOW_Y - 50,
    0.4,
    createTrunkPainter({ light: '#6cc0e6', base: '#5ab2de', dark: '#4aa4d4' }),
  ) +
  drawWrappedHorizontally(
    500,
    MEADOW_Y - 50,
    0.42,
    createTrunkPainter({ light: '#6cc0e6', base: '#5ab2de', dark: '#4aa4d4' }),
  ) +
  drawGlow(375, 650, 430, [
    [0, '#fbffe8', 0.4],
    [0.5, '#e8fff4', 0.2],
    [1, '#e8fff4', 0],
  ]) +
  [-150, 40, 210]
    .map((x) =>
      fillWithGradient(
        polygon(`${375 + x},150 ${455 + x},150 ${330 + x * 1.5},1300 ${150 + x * 1.5},1300`),
        [0, 150, 0, 1250],
        [
          [0, '#ffffff', 0.3],
          [1, '#ffffff', 0],
        ],
      ),
    )
    .join('') +
  drawHill('-200,1262 0,1230 190,1262 375,1240 560,1262 750,1230 950,1262', {
    light: '#a8e890',
    base: '#8ad878',
    dark: '#62b95c',
  }) +
  drawWrappedHorizontally(0, MEADOW_Y + 40, 1.25, createTrunkPainter(barkHue)) +
  strokePath(
    `M-20 ${BRANCH_Y - 50}C120 ${BRANCH_Y + 6} 250 ${BRANCH_Y - 10} 560 ${BRANCH_Y - 6}`,
    barkHue.dark,
    44,
  ) +
  strokePath(
    `M-20 ${BRANCH_Y - 56}C120 ${BRANCH_Y} 250 ${BRANCH_Y - 16} 560 ${BRANCH_Y - 12}`,
    barkHue.base,
    32,
  ) +
  drawCanopy(random) +
  drawHill('-200,1342 0,1312 190,1348 375,1330 560,1348 750,1312 950,1342', {
    light: '#c8f08c',
    base: '#86d458',
    dark: '#5cae48',
  }) +
  drawWrappedHorizontally(150, 1400, 1, drawBeehive) +
  drawWrappedHorizontally(680, 1346, 0.78, drawBeehive) +
  withPenWidth(0, () =>
    [
      [60, 1440, hues.pink],
      [236, 1500, hues.white],
      [520, 1480, hues.purple],
      [690, 1500, hues.pink],
      [580, 1580, hues.white],
      [130, 1590, hues.purple],
    ]
      .map(([x, y, hue]) => drawWrappedHorizontally(Number(x), Number(y), 1.2, () => drawFlower(hue as Hue)))
      .join(''),
  ) +
  [30, 230, 330, 450, 540, 700]
    .map((x, i) => drawWrappedHorizontally(x, 1430 + ((i * 83) % 230), 1, () => drawGrassTuft()))
    .join('');

/** Background of the honey puzzle. */
export default {
  'img/map/apiary': createPicture(BACKGROUND_WIDTH, BACKGROUND_HEIGHT, landscapeDrawing, {
    excludeFromAtlas: true,
    scale: 0.6,
  }),
};
