import { drawShadedShape, fillPath, type ShapeOptions, strokePath } from './draw';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon, star, taperedLine } from './path';

/** Draws a landmark by which players recognise a landscape. The landmark stands on (0, 0). */
export type LandmarkPainter = () => string;

const noShading: ShapeOptions = { shadeWidth: 0, highlightWidth: 0 };

const createHousePainter = (roof: Hue, wall: Hue) => (): string =>
  drawShadedShape(box(-42, -58, 84, 60, 5), wall, { shadeWidth: 8, highlightWidth: 0 }) +
  drawShadedShape(closedCurve('-13,2! -13,-26 0,-36 13,-26 13,2!'), hues.wood, {
    shadeWidth: 4,
    highlightWidth: 2,
  }) +
  drawShadedShape(box(20, -44, 15, 16, 3), hues.yellow, noShading) +
  drawShadedShape(box(18, -104, 16, 34, 3), wall, { shadeWidth: 4, highlightWidth: 0 }) +
  drawShadedShape(polygon('-60,-50 -34,-98 34,-98 60,-50', 8), roof, {
    shadeWidth: 7,
    highlightWidth: 5,
    innerDrawing: strokePath('M-54 -66L54 -66M-46 -82L46 -82', roof.dark, 4),
  });

const drawStump: LandmarkPainter = () =>
  drawShadedShape(closedCurve('-58,4! -40,-14 -38,-70! 38,-70! 40,-14 58,4! 0,0'), hues.wood, {
    shadeWidth: 9,
    highlightWidth: 4,
    innerDrawing: strokePath('M-22 -62L-24 -30M26 -56L24 -16', hues.wood.dark, 5),
  }) +
  drawShadedShape(ellipse(0, -70, 39, 14), hues.cream, {
    ...noShading,
    innerDrawing:
      strokePath(ellipse(0, -70, 24, 8), hues.cream.dark, 4) +
      fillPath(ellipse(0, -70, 8, 3), hues.cream.dark),
  }) +
  drawShadedShape(closedCurve('-13,0! -13,-28 0,-38 13,-28 13,0!'), hues.leather, {
    shadeWidth: 4,
    highlightWidth: 0,
  }) +
  fillPath(ellipse(7, -15, 3), hues.yellow.base);

/** Draws the skull and the ribs of a dead dragon, which stick out of the ground. */
const drawBones: LandmarkPainter = () =>
  [34, 62, 88]
    .map((x, i) =>
      drawShadedShape(
        taperedLine([
          [x, 4, 13],
          [x + 12, -34 + i * 7, 11],
          [x - 2, -66 + i * 13, 8],
          [x - 20, -76 + i * 14, 3],
        ]),
        hues.cream,
        { shadeWidth: 3, highlightWidth: 0 },
      ),
    )
    .join('') +
  drawShadedShape(
    taperedLine([
      [-8, -44, 18],
      [10, -72, 14],
      [38, -84, 3],
    ]),
    hues.cream,
    { shadeWidth: 4, highlightWidth: 0 },
  ) +
  drawShadedShape(closedCurve('-82,2! -84,-22 -58,-32 -34,-56 2,-52 18,-26 8,2!'), hues.cream, {
    shadeWidth: 8,
    highlightWidth: 4,
  }) +
  fillPath(ellipse(-16, -30, 11, 12), INK_COLOR) +
  fillPath(ellipse(-70, -18, 4, 5), INK_COLOR) +
  strokePath('M-76 -4L-34 -6M-66 -10L-66 0M-52 -10L-52 0M-38 -10L-38 0', INK_COLOR, 4);

const drawIgloo: LandmarkPainter = () =>
  drawShadedShape(closedCurve('-66,2! -62,-40 -34,-68 0,-76 34,-68 62,-40 66,2!'), hues.white, {
    shadeWidth: 10,
    highlightWidth: 0,
    innerDrawing: strokePath(
      'M-66 -24L66 -24M-58 -48L58 -48M-34 -24L-34 0M36 -24L36 0M-16 -48L-16 -24M20 -48L20 -24M0 -76L0 -48',
      hues.white.dark,
      4,
    ),
  }) +
  drawShadedShape(closedCurve('-30,4! -30,-24 0,-42 30,-24 30,4!'), hues.ice, {
    shadeWidth: 5,
    highlightWidth: 4,
  }) +
  fillPath(closedCurve('-18,4! -18,-18 0,-30 18,-18 18,4!'), hues.night.dark);

/** Draws a parasol with a sandcastle below it. */
const drawSandcastle: LandmarkPainter = () =>
  strokePath('M60 -44L60 -78', INK_COLOR, 9) +
  drawShadedShape(polygon('61,-80 61,-60 86,-69', 2), hues.teal, noShading) +
  drawShadedShape(
    polygon(
      '-6,2 2,-30 18,-30 18,-24 28,-24 28,-46 42,-46 42,-40 54,-40 54,-46 76,-46 78,-24 88,-24 96,2',
      3,
    ),
    hues.wood,
    {
      shadeWidth: 6,
      highlightWidth: 4,
      innerDrawing: fillPath(closedCurve('40,4! 40,-10 51,-18 62,-10 62,4!'), hues.wood.dark),
    },
  ) +
  strokePath('M-24 0L-16 -100', INK_COLOR, 13) +
  strokePath('M-24 0L-16 -100', hues.white.base, 5) +
  drawShadedShape(closedCurve('-84,-66! -64,-106 -14,-122 36,-100 50,-58! -16,-74'), hues.red, {
    shadeWidth: 6,
    highlightWidth: 0,
    innerDrawing:
      fillPath(polygon('-14,-126 -58,-60 -28,-60'), '#ffffff') +
      fillPath(polygon('-14,-126 4,-60 30,-54'), '#ffffff'),
  });

const drawTent: LandmarkPainter = () =>
  strokePath('M-16 -112L6 -84M16 -112L-6 -84', INK_COLOR, 13) +
  strokePath('M-16 -112L6 -84M16 -112L-6 -84', hues.wood.base, 5) +
  drawShadedShape(polygon('-58,2 -8,-94 8,-94 58,2', 5), hues.cream, {
    shadeWidth: 9,
    highlightWidth: 0,
    innerDrawing:
      strokePath('M-60 -22L-40 -36L-20 -22L0 -36L20 -22L40 -36L60 -22', hues.red.base, 8) +
      strokePath('M-40 -58L40 -58', hues.teal.base, 8),
  }) +
  fillPath(polygon('-15,2 0,-46 15,2', 3), INK_COLOR);

const drawVolcanicVent: LandmarkPainter = () =>
  drawShadedShape(closedCurve('-78,4! -46,-30 -26,-84! 26,-84! 44,-34 78,4! 0,0'), hues.leather, {
    shadeWidth: 10,
    highlightWidth: 4,
    innerDrawing:
      fillPath(closedCurve('-26,-90! -22,-58 -10,-46 -8,-22 4,-18 6,-48 16,-56 26,-90!'), hues.orange.base) +
      fillPath(closedCurve('-14,-90! -10,-62 0,-40 8,-62 14,-90!'), hues.yellow.base),
  }) + drawShadedShape(ellipse(0, -84, 26, 9), hues.yellow, noShading);

const drawTempleGate: LandmarkPainter = () =>
  [-42, 30]
    .map((x) => drawShadedShape(box(x, -92, 13, 94, 2), hues.red, { shadeWidth: 4, highlightWidth: 3 }))
    .join('') +
  drawShadedShape(box(-52, -76, 104, 12, 2), hues.red, { shadeWidth: 4, highlightWidth: 0 }) +
  drawShadedShape(closedCurve('-72,-112! 0,-100 72,-112! 64,-88! 0,-84 -64,-88!'), hues.red, {
    shadeWidth: 6,
    highlightWidth: 4,
  }) +
  drawShadedShape(box(-9, -90, 18, 20, 2), hues.yellow, noShading);

const drawCupcake: LandmarkPainter = () =>
  drawShadedShape(polygon('-50,-46 50,-46 36,2 -36,2', 6), hues.teal, {
    shadeWidth: 6,
    highlightWidth: 0,
    innerDrawing: strokePath('M-28 -48L-20 4M-8 -48L-6 4M12 -48L10 4M32 -48L24 4', hues.teal.dark, 5),
  }) +
  drawShadedShape(
    closedCurve('-60,-48 -54,-72 -34,-80 -26,-98 0,-112 26,-98 34,-80 54,-72 60,-48 0,-38'),
    hues.pink,
    {
      shadeWidth: 8,
      highlightWidth: 5,
      innerDrawing: strokePath(
        'M-38 -74C-14 -62 14 -62 40 -78M-22 -98C-6 -88 10 -90 24 -98',
        hues.pink.dark,
        4,
      ),
    },
  ) +
  drawShadedShape(ellipse(0, -116, 13), hues.red, { shadeWidth: 4, highlightWidth: 3 });

/** Draws a stone gate with a glowing crystal between its pillars. */
const drawCrystalGate: LandmarkPainter = () =>
  drawShadedShape(polygon('-13,0 -18,-44 0,-68 18,-44 13,0', 2), hues.blue, {
    ...noShading,
    innerDrawing: fillPath(polygon('-20,0 -20,-80 0,-80 0,0'), hues.blue.light, 0.8),
  }) +
  drawShadedShape(box(-60, -88, 28, 90, 4), hues.steel, { shadeWidth: 7, highlightWidth: 4 }) +
  drawShadedShape(box(32, -88, 28, 90, 4), hues.steel, { shadeWidth: 7, highlightWidth: 4 }) +
  drawShadedShape(polygon('-72,-112 66,-118 72,-90 -68,-84', 4), hues.steel, {
    shadeWidth: 6,
    highlightWidth: 4,
    innerDrawing: fillPath(star(0, -101, 10, 5, 5, -90, 1), hues.blue.base),
  });

export const landmarkPainters = {
  house: createHousePainter,
  stump: drawStump,
  bones: drawBones,
  igloo: drawIgloo,
  sandcastle: drawSandcastle,
  tent: drawTent,
  volcanicVent: drawVolcanicVent,
  templeGate: drawTempleGate,
  cupcake: drawCupcake,
  crystalGate: drawCrystalGate,
};
