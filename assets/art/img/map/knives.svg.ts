import { type KnifeDuel, knifeDuels, LEVEL_MAP_SIZE } from '../../../tables/facts/knifeDuels';
import { chestAppearances, drawChest } from '../../style/chest';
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
import { type Landscape, landscapes } from '../../style/landscapes';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, ellipse, polygon } from '../../style/path';
import { createRandomGenerator } from '../../style/random';
import { drawCloud, drawHill, drawMountain } from '../../style/scenery';

const BACKGROUND_SIZE = { width: 2100, height: 2100 };
const HORIZON_Y = 1240;

/** Draws the sky, mountains and hills. They are pale and have no outlines, to show that knives can't hit them. */
function drawBackground(land: Landscape, seed: number): string {
  const { width, height } = BACKGROUND_SIZE;
  const random = createRandomGenerator(seed + 3);
  const [top, middle, bottom] = land.sky;
  const sky = box(0, 0, width, height);
  const createSkyline = (y: number, maxOffset: number): [number, number][] =>
    Array.from({ length: 11 }, (_, i) => [
      (i / 10) * 1.1 * width - 0.05 * width,
      y + (random() - 0.5) * maxOffset,
    ]);
  const [sunX, sunY] = [width * (0.4 + 0.2 * random()), 560];
  const clouds = Array.from({ length: 8 }, (_, i) =>
    place(((i + random()) / 8) * width, 240 + 640 * random(), 0.9 + random(), () =>
      drawCloud(...(land.cloudColors ?? [])),
    ),
  );
  const peaks = Array.from({ length: 5 }, (_, i) =>
    drawMountain(
      ((i + 0.2 + 0.6 * random()) / 5) * width,
      HORIZON_Y + 30,
      560,
      260 + 200 * random(),
      land.distantHillsHue,
      land.peakColors,
    ),
  );
  const trees = Array.from({ length: 12 }, (_, i) =>
    withPenWidth(0, () =>
      place(
        ((i + random()) / 12) * width,
        HORIZON_Y + 130 + 30 * random(),
        0.9 + 0.5 * random(),
        land.tallDecorationPainters[i % land.tallDecorationPainters.length],
      ),
    ),
  );
  return (
    fillWithGradient(
      sky,
      [0, 200, 0, HORIZON_Y],
      [
        [0, top],
        [0.65, middle],
        [1, bottom],
      ],
    ) +
    drawGlow(sunX, sunY, 240, [
      [0, '#fffbe0', 1],
      [0.35, '#fff2b0', 0.95],
      [0.45, '#ffe98a', 0.4],
      [1, '#ffe98a', 0],
    ]) +
    clouds.join('') +
    peaks.join('') +
    drawHill(createSkyline(HORIZON_Y, 70), land.distantHillsHue, 12) +
    drawHill(createSkyline(HORIZON_Y + 110, 60), land.middleHillsHue, 14) +
    trees.join('') +
    fillWithGradient(
      box(0, HORIZON_Y - 300, width, height),
      [0, HORIZON_Y - 300, 0, HORIZON_Y + 260],
      [
        [0, bottom, 0],
        [1, bottom, 0.6],
      ],
    )
  );
}

/** Space above the highest point of the ground, for plants. */
const MAX_PLANT_HEIGHT = 150;
/** Distance between two tufts of grass. */
const GRASS_TUFT_SPACING = 30;
const BRICK_HEIGHT = 55;
const BRICK_WIDTH = 110;

/** Draws a stone wall. Fighters stand on its upper edge. */
function drawWall(x: number, y: number, width: number, height: number, random: () => number): string {
  const outerShape = box(x, y, width, height, 8);
  let body = fillPath(outerShape, hues.grey.base);
  for (let row = 0; row * BRICK_HEIGHT < height; row++) {
    for (let at = x - (row % 2) * (BRICK_WIDTH / 2); at < x + width; at += BRICK_WIDTH) {
      const stone = box(at + 3, y + row * BRICK_HEIGHT + 3, BRICK_WIDTH - 6, BRICK_HEIGHT - 6, 8);
      const randomTone = random();
      if (randomTone < 0.25) body += fillPath(stone, hues.grey.light, 0.5);
      else if (randomTone > 0.8) body += fillPath(stone, hues.grey.dark, 0.35);
      body += strokePath(stone, hues.grey.dark, 3);
    }
  }
  return (
    clip(outerShape, body + fillPath(box(x, y, width, 16), hues.steel.light)) +
    strokePath(outerShape, INK_COLOR, 6)
  );
}

/** Returns functions that draw gems, bones and other objects buried in the ground. */
const createBuriedObjectPainters = (soil: Hue): readonly (() => string)[] => {
  const gems = (hue: Hue) => (): string =>
    [
      [-26, 14, -28, 0.8],
      [24, 12, 24, 0.9],
      [0, 10, 0, 1.3],
    ]
      .map(([x, y, angle, size]) =>
        place(
          x,
          y,
          size,
          () =>
            fillPath(polygon('0,-34 14,-20 14,12 0,24 -14,12 -14,-20', 2), hue.base) +
            fillPath(polygon('0,-34 -14,-20 -14,12 0,24', 2), hue.light, 0.8),
          angle,
        ),
      )
      .join('');
  const bone = (): string =>
    strokePath('M-34 0L34 0', soil.light, 15) +
    [-1, 1].flatMap((side) => [-9, 9].map((y) => fillPath(ellipse(side * 40, y, 12), soil.light))).join('');
  const shell = (): string =>
    fillPath(ellipse(0, 0, 38, 36), soil.light) +
    strokePath(
      'M34 6C30 -34 -26 -34 -28 2C-28 28 18 28 18 4C18 -14 -10 -14 -10 2C-10 10 2 10 4 4',
      soil.dark,
      6,
    );
  return [
    gems(hues.purple),
    bone,
    () => withPenWidth(3, () => drawChest(chestAppearances.wood)),
    shell,
    gems(hues.teal),
    bone,
    shell,
  ];
};

/** Draws the foreground, which consists of everything that a knife can hit. Knives get stuck in its dark edge. */
function drawForeground(
  { groundProfile, walls = [], landscapeIndex }: KnifeDuel,
  highest: number,
  seed: number,
): string {
  const land = landscapes[landscapeIndex];
  const random = createRandomGenerator(seed + 11);
  const toPicture = ([x, y]: readonly [number, number]): [number, number] => [
    x + LEVEL_MAP_SIZE.width / 2,
    highest - y,
  ];
  const line = groundProfile.map(toPicture);
  const height = highest + LEVEL_MAP_SIZE.height / 2;
  const getSurfaceY = (x: number): number => {
    const i = Math.max(
      1,
      line.findIndex(([right]) => right >= x),
    );
    const [[x1, y1], [x2, y2]] = [line[i - 1], line[i]];
    return y1 + ((y2 - y1) * (x - x1)) / (x2 - x1);
  };
  const outerShape = polygon([...line, [LEVEL_MAP_SIZE.width + 20, height + 20], [-20, height + 20]], 26);
  const soil = land.hasGrass ? hues.leather : land.groundHue;
  const drawSoilLayer = (depth: number, color: string): string =>
    fillPath(
      polygon(
        [
          ...line.map(([x, y]): [number, number] => [x, y + depth]),
          [LEVEL_MAP_SIZE.width + 20, height + 99],
          [-20, height + 99],
        ],
        26,
      ),
      color,
    );
  const stones = Array.from({ length: 70 }, () => {
    const x = random() * LEVEL_MAP_SIZE.width;
    const y = getSurfaceY(x) + 120 + random() * 420;
    const size = 10 + 18 * random();
    return fillPath(ellipse(x, y, size * 1.4, size), soil.light, 0.25);
  });
  // Draws the grass, snow or sand that hangs over the edge of the ground.
  const drawFringe = (depth: number, color: string): string => {
    const randomSize = createRandomGenerator(seed + 29);
    return Array.from({ length: LEVEL_MAP_SIZE.width / GRASS_TUFT_SPACING + 1 }, (_, i) => {
      const size = 15 + 9 * randomSize();
      return fillPath(
        ellipse(i * GRASS_TUFT_SPACING, getSurfaceY(i * GRASS_TUFT_SPACING) + depth, size * 1.1, size),
        color,
      );
    }).join('');
  };
  const buriedObjectPainters = createBuriedObjectPainters(soil);
  const buriedObjects = Array.from({ length: 15 }, (_, i) => {
    const x = ((i + 0.2 + 0.6 * random()) / 15) * LEVEL_MAP_SIZE.width;
    return place(
      x,
      getSurfaceY(x) + 180 + 120 * random(),
      1.2,
      buriedObjectPainters[i % buriedObjectPainters.length],
      60 * random() - 30,
    );
  });
  const plants = (count: number, art: readonly (() => string)[], size: number, rootDepth: number): string =>
    Array.from({ length: count }, (_, i) => {
      const x = ((i + 0.1 + 0.8 * random()) / count) * LEVEL_MAP_SIZE.width;
      return withPenWidth(0, () =>
        place(x, getSurfaceY(x) + rootDepth, size * (0.8 + 0.4 * random()), art[i % art.length]),
      );
    }).join('');
  return (
    plants(13, land.tallDecorationPainters, 1.1, 8) +
    clip(
      outerShape,
      fillPath(outerShape, land.groundHue.light) +
        drawSoilLayer(12, land.groundHue.base) +
        drawSoilLayer(64, land.groundHue.dark) +
        drawSoilLayer(78, soil.base) +
        drawFringe(72, land.groundHue.dark) +
        drawFringe(60, land.groundHue.base) +
        drawSoilLayer(330, soil.dark) +
        stones.join('') +
        buriedObjects.join(''),
    ) +
    strokePath(outerShape, INK_COLOR, 6) +
    plants(34, land.smallDecorationPainters, 1, 4) +
    walls
      .map(([x, y, width, wallHeight]) => {
        const [left, top] = toPicture([x - width / 2, y + wallHeight / 2]);
        return drawWall(
          left,
          top,
          width + (left + width >= LEVEL_MAP_SIZE.width ? 20 : 0),
          wallHeight + 6,
          random,
        );
      })
      .join('')
  );
}

const picturesByPath: Record<string, string> = {};
for (const [i, duel] of knifeDuels.entries()) {
  const highest =
    Math.max(
      ...[
        ...duel.groundProfile.map(([, y]) => y),
        ...(duel.walls ?? []).map(([, y, , wallHeight]) => y + wallHeight / 2),
      ],
    ) + MAX_PLANT_HEIGHT;
  picturesByPath[`img/map/knife${i}`] = createPicture(
    LEVEL_MAP_SIZE.width,
    highest + LEVEL_MAP_SIZE.height / 2,
    drawForeground(duel, highest, i),
    {
      excludeFromAtlas: true,
      scale: 0.55,
    },
  );
  picturesByPath[`img/map/knife${i}_far`] = createPicture(
    BACKGROUND_SIZE.width,
    BACKGROUND_SIZE.height,
    drawBackground(landscapes[duel.landscapeIndex], i),
    {
      excludeFromAtlas: true,
      scale: 0.5,
    },
  );
}

/** Knife duel landscapes, seen from the side. Each consists of a foreground that knives can hit, and a background. */
export default picturesByPath;
