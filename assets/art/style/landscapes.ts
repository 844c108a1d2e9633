import type { DragonSkinColorName } from '../../tables/facts/dragonSkins';
import { drawShadedShape, fillPath, place, strokePath } from './draw';
import { type FloorPainter, floorPainters } from './floors';
import { type LandmarkPainter, landmarkPainters } from './landmarks';
import { createHue, type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon, star } from './path';
import {
  drawBush,
  drawFlower,
  drawGrassTuft,
  drawPine,
  drawRock,
  drawTree,
  type PeakColors,
} from './scenery';

/** The colours and objects of one region of the world. */
export interface Landscape {
  sky: readonly [top: string, middle: string, bottom: string];
  /** Light and shaded colour of the clouds. Default: white. */
  cloudColors?: readonly [string, string];
  distantHillsHue: Hue;
  middleHillsHue: Hue;
  groundHue: Hue;
  /** Colour of all shadows on the ground. Default: `INK_COLOR`. */
  shadowColor?: string;
  /** Tall objects at the sides of the ground. */
  tallDecorationPainters: readonly (() => string)[];
  /** Small objects, which may also be placed nearer to the middle. */
  smallDecorationPainters: readonly (() => string)[];
  /** The floor on which the dragons crawl. */
  drawFloor: FloorPainter;
  /** Landmark at the sides of the ground. */
  drawLandmark: LandmarkPainter;
  /** Colours of the mountain tops. Default: snow. */
  peakColors?: PeakColors;
  /** Whether grass covers the ground. Otherwise, the ground consists of sand, snow or stone. */
  hasGrass?: boolean;
  /** Draws an object that stands in the sea. Only lands with the sea on their right side have one. */
  drawSeaDecoration?: () => string;
  /** Selects the colours of the light in the evening and at night, which have to suit the ground. */
  lighting: 'grass' | 'sand' | 'ice';
  /** Dragons that stand out from the ground by day, in the evening and at dawn. */
  dragonsInDaylight: readonly DragonSkinColorName[];
  /** Dragons that stand out from the ground at night. */
  dragonsAtNight: readonly DragonSkinColorName[];
}

const drawCactus = (): string =>
  drawShadedShape(closedCurve('-30,-38 -18,-40 -18,-28 -10,-26 -10,-14 -28,-16 -34,-28', 0.3), hues.leaf, {
    shadeWidth: 4,
    highlightWidth: 3,
  }) +
  drawShadedShape(closedCurve('28,-58 16,-58 16,-44 8,-42 8,-30 26,-32 32,-44', 0.3), hues.leaf, {
    shadeWidth: 4,
    highlightWidth: 3,
  }) +
  drawShadedShape(box(-12, -84, 24, 86, 12), hues.leaf, { shadeWidth: 7, highlightWidth: 4 }) +
  drawShadedShape(star(2, -84, 11, 5, 5, -90, 2), hues.pink, { shadeWidth: 2, highlightWidth: 0 });

const drawSnowyPine = (): string =>
  drawPine(hues.teal) +
  fillPath(closedCurve('0,-100! 10,-80 4,-76 0,-82 -5,-76 -10,-80'), '#ffffff') +
  fillPath(closedCurve('-24,-42! -8,-52 8,-46 22,-46! 12,-40 0,-44 -12,-38'), '#ffffff', 0.9);

const drawSnowman = (): string =>
  drawShadedShape(ellipse(0, -18, 26, 22), hues.white, { shadeWidth: 7, highlightWidth: 0 }) +
  drawShadedShape(ellipse(0, -54, 19, 18), hues.white, { shadeWidth: 6, highlightWidth: 0 }) +
  drawShadedShape(box(-20, -42, 40, 9, 4), hues.red, { shadeWidth: 3, highlightWidth: 2 }) +
  fillPath(ellipse(-7, -58, 2.6), INK_COLOR) +
  fillPath(ellipse(7, -58, 2.6), INK_COLOR) +
  fillPath(polygon('0,-54 14,-51 0,-48'), hues.orange.base);

const createCrystalPainter = (hue: Hue) => (): string =>
  [
    [-18, 24, -24],
    [16, 30, 20],
    [0, 50, 0],
  ]
    .map(
      ([x, h, a]) =>
        `<g transform="translate(${x} 0) rotate(${a})">${drawShadedShape(
          polygon(
            [
              [-10, 2],
              [-10, -h!],
              [0, -h! - 18],
              [10, -h!],
              [10, 2],
            ],
            2,
          ),
          hue,
          {
            shadeWidth: 0,
            highlightWidth: 0,
            innerDrawing: fillPath(
              polygon([
                [-12, 2],
                [-12, -90],
                [0, -90],
                [0, 2],
              ]),
              hue.light,
              0.8,
            ),
          },
        )}</g>`,
    )
    .join('');

const createMushroomPainter = (hue: Hue) => (): string =>
  drawShadedShape(closedCurve('-9,2! -7,-30 7,-30 9,2!'), hues.cream, { shadeWidth: 4, highlightWidth: 0 }) +
  drawShadedShape(closedCurve('-32,-24 -24,-48 0,-58 24,-48 32,-24 0,-18'), hue, {
    shadeWidth: 7,
    highlightWidth: 4,
    innerDrawing: fillPath(ellipse(-10, -42, 6, 5), '#ffffff') + fillPath(ellipse(12, -36, 5, 4), '#ffffff'),
  });

export const drawPalmTree = (): string =>
  drawShadedShape(closedCurve('-9,2! -2,-34 -8,-70 3,-72 10,-34 7,2!'), hues.wood, {
    shadeWidth: 4,
    highlightWidth: 3,
  }) +
  [-70, -35, 0, 35, 70, 110, -110]
    .map(
      (a) =>
        `<g transform="translate(-2 -72) rotate(${a})">${drawShadedShape(closedCurve('-6,0! -12,-24 0,-46! 12,-24 6,0!'), hues.leaf, { shadeWidth: 5, highlightWidth: 3 })}</g>`,
    )
    .join('') +
  drawShadedShape(ellipse(-2, -68, 7), hues.leather, { shadeWidth: 3, highlightWidth: 0 });

const drawVolcanicRock = (): string =>
  drawRock(hues.leather) + strokePath('M-18 -4L-6 -16L-12 -26M6 -2L14 -14L8 -24', hues.orange.base, 4);
const drawDeadTree = (): string =>
  strokePath('M0 0L0 -52M0 -28L-20 -50M0 -38L18 -62M0 -52L-8 -76M-20 -50L-30 -52', INK_COLOR, 15) +
  strokePath('M0 0L0 -52M0 -28L-20 -50M0 -38L18 -62M0 -52L-8 -76M-20 -50L-30 -52', hues.leather.base, 7);
const column = (): string =>
  drawShadedShape(box(-16, -64, 32, 62, 3), hues.white, {
    shadeWidth: 7,
    highlightWidth: 0,
    innerDrawing: strokePath('M-6 -64L-6 0M6 -64L6 0', hues.white.dark, 3),
  }) +
  drawShadedShape(box(-22, -74, 44, 13, 4), hues.white, { shadeWidth: 4, highlightWidth: 0 }) +
  drawShadedShape(box(-22, -8, 44, 12, 4), hues.white, { shadeWidth: 4, highlightWidth: 0 });
const createLollipopPainter = (hue: Hue) => (): string =>
  strokePath('M0 0L0 -40', INK_COLOR, 12) +
  strokePath('M0 0L0 -40', '#ffffff', 5) +
  drawShadedShape(ellipse(0, -62, 26), hue, { shadeWidth: 5, highlightWidth: 4 }) +
  strokePath('M0 -62C8 -74 -16 -78 -15 -60C-14 -44 14 -42 17 -62', '#ffffff', 6);
const drawLantern = (): string =>
  strokePath('M0 0L0 -60L16 -60', INK_COLOR, 10) +
  strokePath('M0 0L0 -60L16 -60', hues.wood.base, 4) +
  drawShadedShape(ellipse(18, -44, 12, 14), hues.red, { shadeWidth: 4, highlightWidth: 3 }) +
  fillPath(ellipse(18, -44, 5, 7), hues.yellow.light);

const createScaledPainter = (art: () => string, scale: number) => (): string => place(0, 0, scale, art);
const createSmallFlowerPainter = (hue: Hue) => createScaledPainter(() => drawFlower(hue), 0.7);
const createGrassPainter = (hue: Hue) => (): string => drawGrassTuft(hue);
const createPebblePainter = (hue: Hue) => createScaledPainter(() => drawRock(hue), 0.3);

/** All lands. The number in the path of a land's ground picture is the land's position in this list, starting at 1. */
export const landscapes: readonly Landscape[] = [
  // Meadow
  {
    hasGrass: true,
    sky: ['#3b9df2', '#8fdcff', '#fff5cf'],
    distantHillsHue: createHue('#a6ecc6', '#7ad6ab', '#4fb891'),
    middleHillsHue: createHue('#c2f07f', '#95df4f', '#5cb338'),
    groundHue: createHue('#b6ec63', '#97dc4a', '#7cc93b'),
    tallDecorationPainters: [() => drawTree(), () => drawBush(hues.leaf), () => drawTree(hues.green)],
    smallDecorationPainters: [
      createSmallFlowerPainter(hues.white),
      createSmallFlowerPainter(hues.pink),
      createGrassPainter(hues.leaf),
      createSmallFlowerPainter(hues.yellow),
    ],
    drawFloor: floorPainters.dirtPath('#e3dd8a'),
    drawLandmark: landmarkPainters.house(hues.red, hues.cream),
    lighting: 'grass',
    dragonsInDaylight: ['red', 'purple', 'blue'],
    dragonsAtNight: ['red', 'gold', 'purple'],
  },
  // Forest
  {
    hasGrass: true,
    sky: ['#2f8fb8', '#8fe0c8', '#eaffc4'],
    distantHillsHue: createHue('#7fd6a4', '#55b987', '#37996d'),
    middleHillsHue: createHue('#8fd867', '#5fbd4a', '#3d9a3c'),
    groundHue: createHue('#84cf59', '#69ba4a', '#54a440'),
    tallDecorationPainters: [
      () => drawPine(),
      () => drawTree(),
      createMushroomPainter(hues.red),
      () => drawPine(hues.teal),
    ],
    smallDecorationPainters: [
      createGrassPainter(hues.leaf),
      createScaledPainter(createMushroomPainter(hues.orange), 0.45),
      createPebblePainter(hues.grey),
    ],
    drawFloor: floorPainters.sunSpots(floorPainters.dirtPath('#b8ad62')),
    drawLandmark: landmarkPainters.stump,
    lighting: 'grass',
    dragonsInDaylight: ['gold', 'red', 'purple'],
    dragonsAtNight: ['gold', 'red', 'purple'],
  },
  // Desert
  {
    peakColors: ['#fff3cf', '#f3cd92'],
    sky: ['#2fa5e8', '#a8e6ff', '#ffeebd'],
    distantHillsHue: createHue('#ffd9a0', '#f6b978', '#dd945a'),
    middleHillsHue: createHue('#ffe6a3', '#fbcd73', '#e3a650'),
    groundHue: createHue('#fdebcb', '#f4dab0', '#e3bd88'),
    tallDecorationPainters: [drawCactus, () => drawRock(hues.wood), drawCactus],
    smallDecorationPainters: [
      createPebblePainter(hues.wood),
      createGrassPainter(hues.wood),
      createScaledPainter(drawCactus, 0.4),
    ],
    drawFloor: floorPainters.dunes,
    drawLandmark: landmarkPainters.bones,
    lighting: 'sand',
    dragonsInDaylight: ['blue', 'teal', 'purple'],
    dragonsAtNight: ['teal', 'gold', 'red'],
  },
  // Snow
  {
    sky: ['#4b82e6', '#a9d7ff', '#f4fbff'],
    distantHillsHue: createHue('#dbe9ff', '#b4cffa', '#8eabe6'),
    middleHillsHue: createHue('#ffffff', '#dff0ff', '#b6d4f5'),
    groundHue: createHue('#ffffff', '#e9f5ff', '#d3e7fb'),
    shadowColor: '#1c62c8',
    tallDecorationPainters: [drawSnowyPine, drawSnowman, () => drawRock(hues.steel), drawSnowyPine],
    smallDecorationPainters: [
      createPebblePainter(hues.steel),
      createGrassPainter(hues.ice),
      createScaledPainter(createCrystalPainter(hues.ice), 0.4),
    ],
    drawFloor: floorPainters.ice,
    drawLandmark: landmarkPainters.igloo,
    lighting: 'ice',
    dragonsInDaylight: ['purple', 'red', 'teal'],
    dragonsAtNight: ['red', 'gold', 'purple'],
  },
  // Coast
  {
    drawSeaDecoration: () => drawRock(hues.grey),
    sky: ['#1f9be0', '#7fe6f5', '#fdfbd0'],
    distantHillsHue: createHue('#8ff0ee', '#4fd0e4', '#2bacd0'),
    middleHillsHue: createHue('#ffefb8', '#fbdc8f', '#e5b96a'),
    groundHue: createHue('#fbf4dd', '#f1e6c6', '#dfcda0'),
    tallDecorationPainters: [drawPalmTree, () => drawRock(hues.grey), drawPalmTree],
    smallDecorationPainters: [
      createScaledPainter(
        () =>
          drawShadedShape(star(0, -10, 16, 8, 5, -90, 3), hues.orange, { shadeWidth: 3, highlightWidth: 2 }),
        1,
      ),
      createPebblePainter(hues.white),
      createGrassPainter(hues.leaf),
    ],
    drawFloor: floorPainters.shoreline,
    drawLandmark: landmarkPainters.sandcastle,
    lighting: 'sand',
    dragonsInDaylight: ['red', 'purple'],
    dragonsAtNight: ['red', 'gold', 'teal'],
  },
  // Swamp
  {
    hasGrass: true,
    sky: ['#45408f', '#8f7fd6', '#d8f0b8'],
    cloudColors: ['#efe6ff', '#b9a6e8'],
    distantHillsHue: createHue('#8a9ad6', '#6a78ba', '#505a9a'),
    middleHillsHue: createHue('#8fcf9c', '#62ae80', '#458a6b'),
    groundHue: createHue('#8cc98c', '#72b57c', '#5d9f6f'),
    tallDecorationPainters: [drawDeadTree, createMushroomPainter(hues.purple), () => drawBush(hues.leaf)],
    smallDecorationPainters: [
      createScaledPainter(createMushroomPainter(hues.teal), 0.45),
      createGrassPainter(hues.leaf),
      createPebblePainter(hues.night),
    ],
    drawFloor: floorPainters.pools,
    drawLandmark: () => place(0, 0, 1, landmarkPainters.house(hues.purple, hues.night), -5),
    lighting: 'grass',
    dragonsInDaylight: ['gold', 'purple', 'red'],
    dragonsAtNight: ['red', 'gold', 'purple'],
  },
  // Canyon
  {
    peakColors: ['#ffd5a8', '#eba77a'],
    sky: ['#e8704a', '#ffb774', '#fff0bd'],
    cloudColors: ['#fff0dc', '#ffc99a'],
    distantHillsHue: createHue('#f2a37c', '#d97d5e', '#b75d4c'),
    middleHillsHue: createHue('#ffbf86', '#ee9a62', '#cc7648'),
    groundHue: createHue('#f8cfae', '#eebb97', '#dba07a'),
    tallDecorationPainters: [() => drawRock(hues.orange), () => drawRock(hues.leather), drawCactus],
    smallDecorationPainters: [
      createPebblePainter(hues.leather),
      createGrassPainter(hues.wood),
      createPebblePainter(hues.orange),
    ],
    drawFloor: floorPainters.terraces,
    drawLandmark: landmarkPainters.tent,
    lighting: 'sand',
    dragonsInDaylight: ['teal', 'blue', 'purple'],
    dragonsAtNight: ['teal', 'gold', 'blue'],
  },
  // Volcano
  {
    peakColors: ['#ffb04a', '#f0602a'],
    sky: ['#4a1f52', '#b23a4a', '#ff9b4a'],
    cloudColors: ['#e88a70', '#a84a5a'],
    distantHillsHue: createHue('#8a4a66', '#6a3454', '#4c2342'),
    middleHillsHue: createHue('#9a5a5e', '#774350', '#583042'),
    groundHue: createHue('#b8705c', '#a25c50', '#8a4944'),
    tallDecorationPainters: [drawVolcanicRock, drawDeadTree, drawVolcanicRock],
    smallDecorationPainters: [
      createPebblePainter(hues.leather),
      createScaledPainter(drawVolcanicRock, 0.4),
      createScaledPainter(createCrystalPainter(hues.orange), 0.4),
    ],
    drawFloor: floorPainters.lavaCracks,
    drawLandmark: landmarkPainters.volcanicVent,
    lighting: 'sand',
    dragonsInDaylight: ['gold', 'teal', 'sand'],
    dragonsAtNight: ['gold', 'teal', 'red'],
  },
  // Blossom garden
  {
    hasGrass: true,
    sky: ['#6aa8f5', '#ffc9e6', '#fff4e0'],
    distantHillsHue: createHue('#ffd0e4', '#f5aacd', '#dd86b4'),
    middleHillsHue: createHue('#c8f0a0', '#a1dd7a', '#74bd5c'),
    groundHue: createHue('#c9ef9c', '#b0e184', '#97d070'),
    tallDecorationPainters: [
      () => drawTree(hues.pink),
      drawLantern,
      () => drawTree({ light: '#fff', base: '#ffdcec', dark: '#f5a9cb' }),
    ],
    smallDecorationPainters: [
      createSmallFlowerPainter(hues.pink),
      createGrassPainter(hues.leaf),
      createSmallFlowerPainter(hues.white),
    ],
    drawFloor: floorPainters.steppingStones,
    drawLandmark: landmarkPainters.templeGate,
    lighting: 'grass',
    dragonsInDaylight: ['blue', 'purple', 'red'],
    dragonsAtNight: ['red', 'gold', 'purple'],
  },
  // Land of sweets
  {
    peakColors: ['#ffffff', '#ffd0e6'],
    sky: ['#7a6cf0', '#c7a8ff', '#ffe0f2'],
    distantHillsHue: createHue('#e6c2ff', '#cc9df5', '#ab78dd'),
    middleHillsHue: createHue('#ffd3e6', '#ffb0d2', '#e987b6'),
    groundHue: createHue('#ffd9ea', '#ffc6df', '#f9b0d0'),
    tallDecorationPainters: [
      createLollipopPainter(hues.red),
      createLollipopPainter(hues.teal),
      () => drawBush(hues.pink),
    ],
    smallDecorationPainters: [
      createScaledPainter(createLollipopPainter(hues.yellow), 0.4),
      createPebblePainter(hues.purple),
      createScaledPainter(
        () => drawShadedShape(ellipse(0, -8, 12, 9), hues.teal, { shadeWidth: 3, highlightWidth: 3 }),
        0.9,
      ),
    ],
    drawFloor: floorPainters.wafer,
    drawLandmark: landmarkPainters.cupcake,
    lighting: 'ice',
    dragonsInDaylight: ['purple', 'blue', 'teal'],
    dragonsAtNight: ['red', 'teal', 'gold'],
  },
  // Ruins at night
  {
    sky: ['#141a4a', '#3a4a9a', '#9ac0e8'],
    cloudColors: ['#b9c8ee', '#7d8fcc'],
    distantHillsHue: createHue('#5a6cb8', '#445399', '#323d7a'),
    middleHillsHue: createHue('#6fa0b0', '#4d7f98', '#38627e'),
    groundHue: createHue('#7ba6b4', '#6693a6', '#548096'),
    tallDecorationPainters: [column, () => drawRock(hues.steel), column, createCrystalPainter(hues.blue)],
    smallDecorationPainters: [
      createScaledPainter(createCrystalPainter(hues.purple), 0.4),
      createPebblePainter(hues.steel),
      createGrassPainter(hues.teal),
    ],
    drawFloor: floorPainters.flagstones,
    drawLandmark: landmarkPainters.crystalGate,
    lighting: 'ice',
    dragonsInDaylight: ['sand', 'gold', 'red'],
    dragonsAtNight: ['teal', 'gold', 'red'],
  },
];

/** Draws a few blades of grass, or ripples in sand and snow. */
export function drawGrassOrRipples({ hasGrass, groundHue }: Landscape): string {
  return hasGrass
    ? strokePath('M-9 0L-12 -9M0 0L0 -13M9 0L12 -9', groundHue.dark, 4.5)
    : strokePath('M-20 0C-12 -8 -4 -8 4 -2C10 2 16 2 22 -3', groundHue.dark, 4.5);
}
