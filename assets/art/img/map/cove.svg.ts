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
import { drawPalmTree } from '../../style/landscapes';
import { type Hue, hues } from '../../style/palette';
import { box, closedCurve, polygon } from '../../style/path';
import { createRandomGenerator } from '../../style/random';
import { drawCloud, drawHill } from '../../style/scenery';

const BACKGROUND_WIDTH = 750;
const BACKGROUND_HEIGHT = 1140;
const BACKGROUND_OUTLINE = box(0, 0, BACKGROUND_WIDTH, BACKGROUND_HEIGHT);
const HORIZON_Y = 720;
const PIER_Y = 985;

/** Colours of the cove at one time of day. */
interface CoveColorScheme {
  sky: readonly [top: string, middle: string, bottom: string];
  seaHue: Hue;
  islandHue: Hue;
  sailHue: Hue;
  woodHue: Hue;
}

/** Draws a ship that is 300 px wide. Its waterline is at (0, 0). */
function drawShip({ sailHue, woodHue }: CoveColorScheme): string {
  const drawSail = (x: number, y: number, width: number, height: number): string => {
    const d = closedCurve(
      `${x - width / 2},${y}! ${x + width / 2},${y}! ${x + width / 2 + 14},${y + height / 2} ${x + width / 2 + 4},${y + height}! ` +
        `${x},${y + height - 12} ${x - width / 2 + 4},${y + height}! ${x - width / 2 + 12},${y + height / 2}`,
    );
    return clip(
      d,
      fillPath(d, sailHue.base) +
        fillPath(box(x + width * 0.16, y - 5, width, height + 10), sailHue.dark, 0.5) +
        fillPath(box(x - width / 2, y, width + 20, 8), sailHue.light),
    );
  };
  const drawMast = (x: number, top: number): string => fillPath(box(x - 5, top, 10, -top, 4), woodHue.dark);
  const hull = closedCurve('-160,-74! -120,-58 0,-50 110,-60 168,-96! 150,-30 118,4! -112,4! -146,-34');
  return (
    drawMast(-70, -300) +
    drawMast(42, -350) +
    drawSail(-70, -280, 104, 88) +
    drawSail(-70, -182, 130, 106) +
    drawSail(42, -330, 116, 96) +
    drawSail(42, -224, 150, 140) +
    fillPath(polygon('42,-350 42,-386 96,-368'), hues.red.base) +
    fillPath(polygon('-70,-300 -70,-330 -26,-315'), hues.red.base) +
    clip(
      hull,
      fillPath(hull, woodHue.base) +
        strokePath('M-170 -40C-80 -24 60 -24 170 -62', woodHue.light, 9) +
        fillPath(box(-170, -16, 340, 30), woodHue.dark, 0.6) +
        [-96, -48, 0, 48, 96].map((x) => fillPath(box(x - 9, -40, 18, 16, 5), woodHue.dark)).join(''),
    )
  );
}

function drawWaves({ seaHue }: CoveColorScheme, random: () => number): string {
  return Array.from({ length: 26 }, () => {
    const y = HORIZON_Y + 20 + random() ** 1.2 * (PIER_Y - HORIZON_Y - 20);
    const size = 0.4 + (1.2 * (y - HORIZON_Y)) / (PIER_Y - HORIZON_Y);
    const x = random() * BACKGROUND_WIDTH;
    const halfWidth = 26 * size;
    return strokePath(
      `M${x - halfWidth} ${y}C${x - halfWidth / 2} ${y - 9 * size} ${x + halfWidth / 2} ${y - 9 * size} ${x + halfWidth} ${y}`,
      seaHue.light,
      4 * size,
    );
  }).join('');
}

/** Draws the pier on which the gunmen stand. Its boards point towards the horizon. */
function drawPier({ woodHue }: CoveColorScheme): string {
  const boards = Array.from({ length: 15 }, (_, i) => {
    const x = (i - 7) * 66;
    return strokePath(
      `M${375 + x * 0.86} ${PIER_Y + 16}L${375 + x * 1.16} ${BACKGROUND_HEIGHT}`,
      woodHue.dark,
      4,
    );
  }).join('');
  return (
    fillPath(box(0, PIER_Y, BACKGROUND_WIDTH, 200), woodHue.base) +
    boards +
    fillPath(box(0, PIER_Y, BACKGROUND_WIDTH, 16), woodHue.light) +
    fillPath(box(0, PIER_Y + 16, BACKGROUND_WIDTH, 7), woodHue.dark, 0.6)
  );
}

function drawCove(colors: CoveColorScheme, seed: number): string {
  const random = createRandomGenerator(seed + 21);
  const { sky, seaHue, islandHue } = colors;
  const drawDistantPalm = (x: number, y: number, scale: number): string =>
    withPenWidth(0, () => place(x, y, scale, drawPalmTree));
  return (
    fillWithGradient(
      BACKGROUND_OUTLINE,
      [0, 0, 0, HORIZON_Y],
      [
        [0, sky[0]],
        [0.6, sky[1]],
        [1, sky[2]],
      ],
    ) +
    drawGlow(210, 300, 230, [
      [0, '#fffbe0', 1],
      [0.3, '#fff2b0', 0.9],
      [0.42, '#ffe98a', 0.35],
      [1, '#ffe98a', 0],
    ]) +
    place(520, 230, 1.1, () => drawCloud('#ffffff', sky[1])) +
    place(120, 430, 0.8, () => drawCloud('#ffffff', sky[1])) +
    place(640, 470, 0.7, () => drawCloud('#ffffff', sky[1])) +
    clip(
      box(0, 0, BACKGROUND_WIDTH, HORIZON_Y + 6),
      drawHill('-40,720 40,640 130,600 220,660 300,724', islandHue, 10) +
        drawHill('600,724 680,650 760,620 800,640', islandHue, 10),
    ) +
    drawDistantPalm(86, 640, 1.1) +
    drawDistantPalm(150, 628, 0.9) +
    drawDistantPalm(716, 650, 1) +
    fillWithGradient(
      box(0, HORIZON_Y, BACKGROUND_WIDTH, 400),
      [0, HORIZON_Y, 0, PIER_Y],
      [
        [0, seaHue.light],
        [0.2, seaHue.base],
        [1, seaHue.dark],
      ],
    ) +
    drawWaves(colors, random) +
    place(450, 790, 1, () => drawShip(colors)) +
    strokePath('M270 792C350 804 560 804 640 792', '#ffffff', 7) +
    fillPath(BACKGROUND_OUTLINE, sky[2], 0.1) +
    drawPier(colors)
  );
}

const coveColorSchemes: readonly CoveColorScheme[] = [
  {
    sky: ['#4aa8f4', '#a6e2ff', '#f2fcff'],
    seaHue: { light: '#c4f6f6', base: '#7be0ea', dark: '#45bcdc' },
    islandHue: { light: '#c8f0b0', base: '#98dc98', dark: '#6fc08a' },
    sailHue: hues.cream,
    woodHue: { light: '#f2cf9c', base: '#dcac78', dark: '#b98455' },
  },
  {
    sky: ['#2fb4c4', '#9aeede', '#f6fff0'],
    seaHue: { light: '#d0fce6', base: '#8aebcd', dark: '#48c8b4' },
    islandHue: { light: '#d6f4a4', base: '#a8dc84', dark: '#7cc07a' },
    sailHue: hues.white,
    woodHue: { light: '#f0d8a8', base: '#d8b684', dark: '#b08c5c' },
  },
  {
    sky: ['#8a86ee', '#f6c6f0', '#fff2f4'],
    seaHue: { light: '#f0e4ff', base: '#c0b8f8', dark: '#9290e6' },
    islandHue: { light: '#e2c8f6', base: '#c4a4e8', dark: '#a486d2' },
    sailHue: hues.white,
    woodHue: { light: '#e8ccd0', base: '#caa4b0', dark: '#a47c90' },
  },
  {
    sky: ['#3d4cb4', '#8ea2f2', '#e0e8ff'],
    seaHue: { light: '#ccdaff', base: '#94aaf2', dark: '#6680dc' },
    islandHue: { light: '#a6c0ec', base: '#86a0dc', dark: '#6a82c8' },
    sailHue: hues.steel,
    woodHue: { light: '#c8cdea', base: '#a2a8d0', dark: '#7c82b0' },
  },
];

/** One Shot backgrounds, which show the pirates' cove at four times of day. */
export default Object.fromEntries(
  coveColorSchemes.map((colors, i) => [
    `img/map/cove${i}`,
    createPicture(BACKGROUND_WIDTH, BACKGROUND_HEIGHT, drawCove(colors, i), {
      scale: 0.7,
      excludeFromAtlas: true,
    }),
  ]),
);
