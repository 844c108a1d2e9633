import { clip, fill, glow, gradient, outline, picture, place, withPen } from '../../style/draw';
import { type Hue, hues } from '../../style/palette';
import { blob, box, ellipse, polygon } from '../../style/path';
import { scatter } from '../../style/scatter';
import { flower, hill, tuft } from '../../style/scenery';

const WIDTH = 750;
const HEIGHT = 1700;
const MEADOW = 1300;
/** The comb hangs from there. */
const BRANCH = 432;

const bark: Hue = { light: '#b98a6a', base: '#946650', dark: '#74493f' };

/** Joins itself at both sides. */
const wrapped = (x: number, y: number, scale: number, art: () => string): string =>
  [x - WIDTH, x, x + WIDTH].map((at) => place(at, y, scale, art)).join('');

/** A trunk that stands on (0, 0), as high as the sky. */
const trunk = (hue: Hue) => (): string => {
  const d = blob('-74,14! -40,-60 -34,-400 -38,-1400! 38,-1400! 34,-400 40,-60 78,14!');
  return clip(
    d,
    fill(d, hue.base) +
      fill(box(8, -1400, 90, 1420), hue.dark, 0.6) +
      fill(box(-60, -1400, 34, 1420), hue.light, 0.5),
  );
};

/** Leaves overhead: rows of round tufts, the nearest the lightest. */
function canopy(random: () => number): string {
  return [
    [330, '#237f78'],
    [250, '#2f9a78'],
    [160, '#45b36e'],
  ]
    .map(
      ([y, colour]) =>
        Array.from({ length: 9 }, (_, i) => {
          const size = 66 + 34 * random();
          const at = Number(y) - 30 * random();
          return wrapped((i / 9) * WIDTH, 0, 1, () => fill(ellipse(0, at, size, size * 0.8), String(colour)));
        }).join('') + fill(box(0, 0, WIDTH, Number(y) - 20), String(colour)),
    )
    .join('');
}

/** Woven of straw; bees go in and out. */
const hive = (): string => {
  const d = blob('-62,0! -66,-52 -44,-104 0,-124 44,-104 66,-52 62,0!');
  return (
    fill(ellipse(0, 0, 84, 16), '#3f9a4c', 0.5) +
    clip(
      d,
      fill(d, '#f2c768') +
        [-100, -76, -50, -24]
          .map((y) => outline(`M-80 ${y}C-30 ${y + 14} 30 ${y + 14} 80 ${y}`, '#d79c40', 6))
          .join('') +
        fill(box(22, -130, 60, 140), '#c98a34', 0.35),
    ) +
    fill(ellipse(0, -22, 15, 17), '#6b4030')
  );
};

const random = scatter(9);
const land =
  gradient(
    box(0, 0, WIDTH, HEIGHT),
    [0, 0, 0, MEADOW],
    [
      [0, '#1f6fb4'],
      [0.5, '#4ab4e4'],
      [1, '#a4ecc4'],
    ],
  ) +
  wrapped(150, MEADOW - 40, 0.62, trunk({ light: '#4a9fd0', base: '#3a8cc2', dark: '#2f7cb4' })) +
  wrapped(610, MEADOW - 30, 0.7, trunk({ light: '#4a9fd0', base: '#3a8cc2', dark: '#2f7cb4' })) +
  wrapped(262, MEADOW - 50, 0.4, trunk({ light: '#6cc0e6', base: '#5ab2de', dark: '#4aa4d4' })) +
  wrapped(500, MEADOW - 50, 0.42, trunk({ light: '#6cc0e6', base: '#5ab2de', dark: '#4aa4d4' })) +
  glow(375, 650, 430, [
    [0, '#fbffe8', 0.4],
    [0.5, '#e8fff4', 0.2],
    [1, '#e8fff4', 0],
  ]) +
  [-150, 40, 210]
    .map((x) =>
      gradient(
        polygon(`${375 + x},150 ${455 + x},150 ${330 + x * 1.5},1300 ${150 + x * 1.5},1300`),
        [0, 150, 0, 1250],
        [
          [0, '#ffffff', 0.3],
          [1, '#ffffff', 0],
        ],
      ),
    )
    .join('') +
  hill('-200,1262 0,1230 190,1262 375,1240 560,1262 750,1230 950,1262', {
    light: '#a8e890',
    base: '#8ad878',
    dark: '#62b95c',
  }) +
  wrapped(0, MEADOW + 40, 1.25, trunk(bark)) +
  outline(`M-20 ${BRANCH - 50}C120 ${BRANCH + 6} 250 ${BRANCH - 10} 560 ${BRANCH - 6}`, bark.dark, 44) +
  outline(`M-20 ${BRANCH - 56}C120 ${BRANCH} 250 ${BRANCH - 16} 560 ${BRANCH - 12}`, bark.base, 32) +
  canopy(random) +
  hill('-200,1342 0,1312 190,1348 375,1330 560,1348 750,1312 950,1342', {
    light: '#c8f08c',
    base: '#86d458',
    dark: '#5cae48',
  }) +
  wrapped(150, 1400, 1, hive) +
  wrapped(680, 1346, 0.78, hive) +
  withPen(0, () =>
    [
      [60, 1440, hues.pink],
      [236, 1500, hues.white],
      [520, 1480, hues.purple],
      [690, 1500, hues.pink],
      [580, 1580, hues.white],
      [130, 1590, hues.purple],
    ]
      .map(([x, y, hue]) => wrapped(Number(x), Number(y), 1.2, () => flower(hue as Hue)))
      .join(''),
  ) +
  [30, 230, 330, 450, 540, 700].map((x, i) => wrapped(x, 1430 + ((i * 83) % 230), 1, () => tuft())).join('');

/** Where the bees live. */
export default { 'img/map/apiary': picture(WIDTH, HEIGHT, land, { alone: true, scale: 0.6 }) };
