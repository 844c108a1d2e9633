import { dragonColors } from '../../style/dragon';
import { type DragonBodyPath, drawDragonBody } from '../../style/dragonBody';
import {
  clip,
  createPicture,
  drawGlow,
  fillPath,
  fillWithGradient,
  place,
  withPenWidth,
} from '../../style/draw';
import { hues } from '../../style/palette';
import { box, ellipse, getSunburstOutline, taperedLine } from '../../style/path';
import { createRandomGenerator } from '../../style/random';
import {
  drawBush,
  drawCastle,
  drawFlower,
  drawHill,
  drawMountain,
  drawPine,
  drawTree,
} from '../../style/scenery';

const BACKGROUND_WIDTH = 750;
const BACKGROUND_HEIGHT = 1700;
const SUN_POSITION = [250, 640] as const;

const skyDrawing =
  fillWithGradient(
    box(0, 0, BACKGROUND_WIDTH, 1100),
    [0, 0, 0, 950],
    [
      [0, '#2a62d8'],
      [0.35, '#3fa4f5'],
      [0.65, '#9fe0ff'],
      [0.9, '#fff3c4'],
    ],
  ) +
  fillPath(getSunburstOutline(...SUN_POSITION, 1300, 11, 0.2), '#ffffff', 0.13) +
  drawGlow(SUN_POSITION[0], SUN_POSITION[1], 330, [
    [0, '#fffbe0', 1],
    [0.22, '#fff2b0', 0.95],
    [0.3, '#ffe98a', 0.5],
    [1, '#ffe98a', 0],
  ]);

/**
 * Path of the dragon's body from the distant hills to the front. Each point consists of x, y, and the size of the body
 * there.
 */
const dragonPath: DragonBodyPath = [
  [326, 882, 0.15],
  [455, 872, 0.18],
  [560, 882, 0.21],
  [640, 905, 0.26],
  [600, 945, 0.33],
  [440, 968, 0.4],
  [250, 985, 0.47],
  [120, 1030, 0.56],
  [170, 1100, 0.68],
  [360, 1130, 0.82],
  [560, 1120, 0.98],
  [680, 1040, 1.12],
  [690, 920, 1.22],
  [630, 830, 1.3],
];

const distantHillsDrawing =
  drawMountain(90, 880, 330, 250, { light: '#bcd3ff', base: '#9db9f2', dark: '#7d97dd' }) +
  drawMountain(640, 880, 400, 300, { light: '#bcd3ff', base: '#8fb0f0', dark: '#6f8bd8' }) +
  drawMountain(380, 880, 300, 170, { light: '#bcd3ff', base: '#a9c6f7', dark: '#8aa6e6' }) +
  drawHill(
    '-20,850 120,820 260,845 400,835 540,852 770,822',
    { light: '#a9ecc4', base: '#7fd8ae', dark: '#54b894' },
    10,
  ) +
  place(205, 842, 1.05, () => drawCastle()) +
  [330, 352, 374, 30, 52]
    .map((x, i) => place(x, 850 - (i % 2) * 5, 0.3, () => drawPine(hues.teal, false)))
    .join('') +
  drawHill(
    '-20,905 110,865 300,880 470,862 620,890 770,868',
    { light: '#bdf08a', base: '#8edd62', dark: '#54b14b' },
    12,
  );

/** A river that flows from the hills to the front, behind the dragon and the plants. */
const riverDrawing = (['#d3f58e', '#3fb4f0', '#6bd0fc'] as const)
  .map((color, i) =>
    fillPath(
      taperedLine(
        (
          [
            [512, 922, 3],
            [462, 936, 16],
            [424, 958, 30],
            [368, 990, 42],
            [340, 1046, 60],
            [362, 1120, 84],
            [402, 1200, 110],
            [440, 1290, 140],
          ] as const
        ).map(([x, y, width]) => [x - (i === 2 ? width * 0.1 : 0), y, width * ([1.16, 0.96, 0.66][i] ?? 1)]),
      ),
      color,
    ),
  )
  .join('');

const valleyDrawing =
  clip(
    box(0, 880, BACKGROUND_WIDTH, 420),
    drawHill(
      '-20,960 160,925 330,935 520,925 770,950',
      { light: '#c6f57c', base: '#96e04c', dark: '#5cb338' },
      14,
    ) + riverDrawing,
  ) +
  [
    [40, 965, 0.5],
    [90, 955, 0.42],
    [700, 985, 0.5],
    [735, 1000, 0.6],
    [556, 940, 0.34],
  ]
    .map(([x, y, s]) => withPenWidth(2.5, () => place(x!, y!, s!, () => drawTree())))
    .join('');

/** Draws a slope with blades of grass along its upper edge. `getEdgeY` returns the y coordinate of that edge. */
function drawGrassEdge(getEdgeY: (x: number) => number, color: string, seed: number, size: number): string {
  const random = createRandomGenerator(seed);
  let d = `M-30 ${BACKGROUND_HEIGHT}L-30 ${Math.round(getEdgeY(-30))}`;
  for (let x = -30; x < BACKGROUND_WIDTH + 30; ) {
    const width = size * (0.5 + random() * 0.4);
    const height = size * (0.6 + random() * 0.9);
    const lean = (random() - 0.5) * size * 0.9;
    const top = `${Math.round(x + width / 2 + lean)} ${Math.round(getEdgeY(x) - height)}`;
    d += `Q${Math.round(x + width * 0.2)} ${Math.round(getEdgeY(x) - height * 0.5)} ${top}`;
    x += width;
    d += `Q${Math.round(x - width * 0.1 + lean * 0.4)} ${Math.round(getEdgeY(x) - height * 0.4)} ${Math.round(x)} ${Math.round(getEdgeY(x))}`;
  }
  return fillPath(`${d}L${BACKGROUND_WIDTH + 30} ${BACKGROUND_HEIGHT}Z`, color);
}

const foregroundDrawing =
  drawHill(
    '-30,1210 90,1225 210,1210 330,1212 450,1238 600,1236 780,1180',
    { light: '#d2f77a', base: '#86da3e', dark: '#3c9f2a' },
    14,
  ) +
  place(722, 1218, 1.5, () => drawTree()) +
  place(632, 1250, 0.8, () => drawBush(hues.leaf)) +
  place(34, 1240, 0.8, () => drawBush(hues.leaf)) +
  // The hill that the hero stands on.
  drawHill(
    '-60,1316 60,1274 236,1252 420,1274 600,1318 820,1312',
    { light: '#c9f26c', base: '#6fcf38', dark: '#3c9f2a' },
    16,
  ) +
  fillPath(ellipse(236, 1286, 122, 16), hues.leaf.dark, 0.4) +
  (
    [
      [44, 1306, hues.pink],
      [372, 1292, hues.yellow],
      [428, 1306, hues.pink],
      [560, 1290, hues.white],
      [690, 1306, hues.yellow],
    ] as const
  )
    .map(([x, y, hue]) => place(x, y, 0.8, () => drawFlower(hue)))
    .join('') +
  // There is little detail at the bottom, where the loading bar and the small print are displayed.
  drawGrassEdge((x) => 1392 - ((x - 375) / 375) ** 2 * 26, '#43ab45', 3, 44) +
  drawGrassEdge((x) => 1424 - ((x - 375) / 375) ** 2 * 44, '#2f9149', 8, 52) +
  fillWithGradient(
    box(0, 1424, BACKGROUND_WIDTH, BACKGROUND_HEIGHT - 1424),
    [0, 1424, 0, 1660],
    [
      [0, '#2f9149'],
      [1, '#1b6650'],
    ],
  );

/**
 * The static part of the title picture. Everything important is between y = 180 and y = 1520, because short screens cut
 * off the rest.
 */
export default {
  'img/start/bg': createPicture(
    BACKGROUND_WIDTH,
    BACKGROUND_HEIGHT,
    skyDrawing +
      distantHillsDrawing +
      valleyDrawing +
      drawDragonBody(dragonColors.red, dragonPath) +
      foregroundDrawing,
    {
      excludeFromAtlas: true,
    },
  ),
};
