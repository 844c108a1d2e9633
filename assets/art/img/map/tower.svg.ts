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
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';
import { createRandomGenerator } from '../../style/random';
import { drawCastle, drawCloud, drawMountain } from '../../style/scenery';

const BACKGROUND_WIDTH = 750;
const BACKGROUND_HEIGHT = 1140;
const BACKGROUND_OUTLINE = box(0, 0, BACKGROUND_WIDTH, BACKGROUND_HEIGHT);
const FLOOR_Y = 1110;

/** Colours of a room in the tower, and of the landscape outside its window. */
interface RoomColors {
  wallHue: Hue;
  bannerHue: Hue;
  sky: readonly [top: string, bottom: string];
  mountainHue: Hue;
}

const BRICK_HEIGHT = 58;
const BRICK_WIDTH = 116;

/** Draws the stone wall of a room. It is pale, so that the fighters in front of it stand out. */
function drawStoneWall({ wallHue }: RoomColors, random: () => number): string {
  let body = fillWithGradient(
    BACKGROUND_OUTLINE,
    [0, 0, 0, BACKGROUND_HEIGHT],
    [
      [0, wallHue.dark],
      [0.28, wallHue.base],
      [0.75, wallHue.light],
      [1, wallHue.base],
    ],
  );
  for (let row = 0; row * BRICK_HEIGHT < BACKGROUND_HEIGHT; row++) {
    for (let x = -(row % 2) * (BRICK_WIDTH / 2); x < BACKGROUND_WIDTH; x += BRICK_WIDTH) {
      const randomTone = random();
      if (randomTone > 0.3 && randomTone < 0.72) continue;
      const stone = box(x + 4, row * BRICK_HEIGHT + 4, BRICK_WIDTH - 8, BRICK_HEIGHT - 8, 12);
      body += randomTone < 0.3 ? fillPath(stone, '#ffffff', 0.2) : fillPath(stone, wallHue.dark, 0.24);
    }
  }
  return body;
}

const getArchOutline = (x: number, y: number, width: number, height: number): string =>
  closedCurve(
    `${x},${y + height}! ${x},${y + width / 2} ${x + width * 0.15},${y + width * 0.15} ${x + width / 2},${y} ` +
      `${x + width * 0.85},${y + width * 0.15} ${x + width},${y + width / 2} ${x + width},${y + height}!`,
  );

/** Draws the window with the night sky, and the light that falls through it. */
function drawWindow({ wallHue, sky, mountainHue }: RoomColors, random: () => number): string {
  const [x, y, width, height] = [96, 210, 250, 430];
  const pane = getArchOutline(x, y, width, height);
  const stars = Array.from({ length: 16 }, () =>
    fillPath(
      ellipse(x + random() * width, y + random() * height * 0.6, 1.6 + 2 * random()),
      '#ffffff',
      0.5 + 0.5 * random(),
    ),
  ).join('');
  return (
    fillPath(getArchOutline(x - 24, y - 26, width + 48, height + 40), wallHue.dark, 0.85) +
    fillPath(getArchOutline(x - 14, y - 16, width + 28, height + 24), wallHue.light) +
    clip(
      pane,
      fillWithGradient(
        pane,
        [0, y, 0, y + height],
        [
          [0, sky[0]],
          [1, sky[1]],
        ],
      ) +
        stars +
        drawGlow(x + 165, y + 120, 110, [
          [0, '#fff6c4', 0.75],
          [1, '#fff6c4', 0],
        ]) +
        fillPath(ellipse(x + 165, y + 120, 44), '#fff3b8') +
        fillPath(ellipse(x + 150, y + 108, 9), '#f3dc8e', 0.8) +
        fillPath(ellipse(x + 178, y + 134, 12, 11), '#f3dc8e', 0.8) +
        place(x + 70, y + 210, 0.6, () => drawCloud('#ffffff', sky[1])) +
        drawMountain(x + 60, y + height, 260, 150, mountainHue) +
        drawMountain(x + 210, y + height, 240, 190, mountainHue) +
        place(x + 120, y + height - 20, 1.3, () => drawCastle(hues.steel, mountainHue)),
    ) +
    strokePath(
      `M${x + width / 2} ${y + 4}L${x + width / 2} ${y + height}M${x} ${y + 236}L${x + width} ${y + 236}`,
      wallHue.light,
      9,
    ) +
    fillPath(box(x - 34, y + height - 6, width + 68, 28, 8), wallHue.light) +
    fillPath(box(x - 34, y + height + 12, width + 68, 10, 5), wallHue.dark, 0.8) +
    fillWithGradient(
      polygon([
        [x, y + height + 22],
        [x + width, y + height + 22],
        [x + width + 230, FLOOR_Y],
        [x + 110, FLOOR_Y],
      ]),
      [0, y + height, 0, FLOOR_Y],
      [
        [0, '#ffffff', 0.5],
        [1, '#ffffff', 0.05],
      ],
    )
  );
}

/** Draws a hanging banner with a star. */
const drawBanner = (x: number, y: number, cloth: Hue): string => {
  const d = polygon([
    [x - 46, y],
    [x + 46, y],
    [x + 46, y + 210],
    [x, y + 170],
    [x - 46, y + 210],
  ]);
  return (
    fillPath(box(x - 60, y - 10, 120, 12, 6), hues.yellow.dark) +
    clip(d, fillPath(d, cloth.base) + fillPath(box(x + 14, y, 40, 220), cloth.dark, 0.35)) +
    fillPath(star(x, y + 78, 28, 13, 5, -90, 3), hues.yellow.light, 0.95)
  );
};

const drawCandle = (x: number, y: number): string =>
  drawGlow(x, y - 22, 70, [
    [0, '#fff0a8', 0.85],
    [1, '#fff0a8', 0],
  ]) +
  fillPath(box(x - 8, y - 8, 16, 40, 5), '#fffaf0') +
  fillPath(box(x + 1, y - 8, 7, 40, 4), hues.cream.dark, 0.7) +
  fillPath(
    closedCurve(`${x},${y - 38}! ${x + 8},${y - 20} ${x},${y - 10} ${x - 8},${y - 20}`),
    hues.orange.base,
  ) +
  fillPath(
    closedCurve(`${x},${y - 28}! ${x + 4},${y - 18} ${x},${y - 11} ${x - 4},${y - 18}`),
    hues.yellow.light,
  );

/** Draws a shelf with books. */
function drawShelf(
  x: number,
  y: number,
  width: number,
  { wallHue, bannerHue }: RoomColors,
  random: () => number,
): string {
  const colors = [bannerHue.base, hues.teal.base, hues.yellow.base, hues.blue.base, bannerHue.dark];
  let body = '';
  for (let bookX = x + 10; bookX < x + width - 24; ) {
    const bookWidth = 12 + 10 * random();
    const bookHeight = 44 + 26 * random();
    const color = colors[Math.floor(random() * colors.length)];
    body +=
      fillPath(box(bookX, y - bookHeight, bookWidth, bookHeight, 3), color, 0.8) +
      fillPath(box(bookX, y - bookHeight + 9, bookWidth, 5), '#ffffff', 0.45);
    bookX += bookWidth + 3;
  }
  return (
    body + fillPath(box(x, y, width, 14, 5), wallHue.dark) + fillPath(box(x, y, width, 5, 3), '#ffffff', 0.5)
  );
}

function drawRoom(colors: RoomColors, seed: number): string {
  const random = createRandomGenerator(seed + 5);
  return (
    drawStoneWall(colors, random) +
    drawWindow(colors, random) +
    drawBanner(470, 190, colors.bannerHue) +
    drawBanner(640, 190, colors.bannerHue) +
    drawShelf(430, 640, 250, colors, random) +
    [
      [118, 606],
      [318, 606],
      [662, 606],
    ]
      .map(([x, y]) => drawCandle(x, y))
      .join('') +
    fillPath(BACKGROUND_OUTLINE, colors.wallHue.light, 0.15) +
    fillPath(box(0, FLOOR_Y - 150, BACKGROUND_WIDTH, 200), colors.wallHue.dark, 0.28) +
    fillPath(box(0, FLOOR_Y - 150, BACKGROUND_WIDTH, 8), '#ffffff', 0.5)
  );
}

const colorsByRoom: readonly RoomColors[] = [
  {
    wallHue: { light: '#dfe2ff', base: '#bcc2fa', dark: '#8b8fe2' },
    bannerHue: hues.purple,
    sky: ['#2a2f86', '#7d8cf0'],
    mountainHue: hues.night,
  },
  {
    wallHue: { light: '#d4faf0', base: '#9ee8d8', dark: '#5cbfc0' },
    bannerHue: hues.pink,
    sky: ['#1c4a86', '#58c0d8'],
    mountainHue: hues.teal,
  },
  {
    wallHue: { light: '#ffe4f2', base: '#f8bfe0', dark: '#d584c4' },
    bannerHue: hues.blue,
    sky: ['#4a2a8c', '#e084d0'],
    mountainHue: hues.purple,
  },
  {
    wallHue: { light: '#d8f0ff', base: '#a2d4fc', dark: '#649ce4' },
    bannerHue: hues.red,
    sky: ['#16306e', '#4a90e0'],
    mountainHue: hues.blue,
  },
  {
    wallHue: { light: '#ecdcff', base: '#cfaef8', dark: '#9a70e0' },
    bannerHue: hues.teal,
    sky: ['#2c1a66', '#8a5ae0'],
    mountainHue: hues.night,
  },
  {
    wallHue: { light: '#eef8d0', base: '#cce89c', dark: '#8cc070' },
    bannerHue: hues.purple,
    sky: ['#1a4a5c', '#6cc4a0'],
    mountainHue: hues.leaf,
  },
];

/** Rooms in the witch's tower, one for each duel. */
export default Object.fromEntries(
  colorsByRoom.map((colors, i) => [
    `img/map/tower${i}`,
    createPicture(BACKGROUND_WIDTH, BACKGROUND_HEIGHT, drawRoom(colors, i), {
      scale: 0.7,
      excludeFromAtlas: true,
    }),
  ]),
);
