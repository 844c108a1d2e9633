import { clip, fill, glow, gradient, outline, picture, place } from '../../style/draw';
import { type Hue, hues } from '../../style/palette';
import { blob, box, ellipse } from '../../style/path';
import { cloud, tree } from '../../style/scenery';

const WIDTH = 750;
const HEIGHT = 1140;
const ALL = box(0, 0, WIDTH, HEIGHT);
const FRAME = '#ffffff';

/** A large leaf from (0, 0) upwards, 200 long. */
const leaf = (hue: Hue) => (): string => {
  const d = blob('0,0! -46,-60 -52,-120 0,-204! 52,-120 46,-60');
  return (
    clip(d, fill(d, hue.base) + fill(box(0, -210, 70, 220), hue.dark, 0.35)) +
    outline('M0 -6L0 -186M0 -60L-30 -92M0 -60L30 -92M0 -104L-30 -136M0 -104L30 -136', hue.light, 5)
  );
};

/** Leaves that lean away from a corner. */
const fan = (x: number, y: number, scale: number, turns: readonly number[]): string =>
  turns
    .map((turn, i) => place(x, y, scale * (1 - 0.08 * (i % 2)), leaf(i % 2 ? hues.leaf : hues.teal), turn))
    .join('');

/** Of the orchard outside, standing on (0, 0). */
const fruitTree = (fruit: Hue) => (): string =>
  tree(hues.green, false) +
  [
    [-24, -74],
    [4, -90],
    [24, -66],
    [-4, -56],
  ]
    .map(([x, y]) => fill(ellipse(x, y, 6.5), fruit.base) + fill(ellipse(x - 2, y - 2, 2), fruit.light))
    .join('');

/** Calm in the middle, where the fruits fall. */
const house =
  gradient(
    ALL,
    [0, 0, 0, HEIGHT],
    [
      [0, '#4fb8f0'],
      [0.45, '#9fe4f8'],
      [1, '#eefce8'],
    ],
  ) +
  glow(375, 560, 420, [
    [0, '#ffffff', 0.6],
    [1, '#ffffff', 0],
  ]) +
  place(210, 420, 1, () => cloud('#ffffff', '#c4ecf8')) +
  place(560, 560, 0.8, () => cloud('#ffffff', '#c4ecf8')) +
  fill(blob('-20,960! 120,900 260,930 400,890 560,930 690,900 780,940! 780,1160! -20,1160!'), '#a6e08c') +
  fill(blob('-20,1040! 160,1000 340,1030 520,1000 780,1040! 780,1160! -20,1160!'), '#82cf74') +
  place(150, 1010, 2, fruitTree(hues.red)) +
  place(395, 1000, 1.5, fruitTree(hues.yellow)) +
  place(610, 1015, 2.2, fruitTree(hues.orange)) +
  gradient(
    box(0, 700, WIDTH, HEIGHT),
    [0, 700, 0, 1100],
    [
      [0, '#e6fbf4', 0],
      [1, '#e6fbf4', 0.6],
    ],
  ) +
  // Panes under a round roof.
  outline('M0 330C60 140 220 40 375 40C530 40 690 140 750 330', FRAME, 16) +
  outline(
    'M375 40L375 1140M187 92L187 1140M563 92L563 1140M0 330L750 330M0 640L750 640M0 950L750 950',
    FRAME,
    9,
  ) +
  fill(ellipse(375, 330, 16), FRAME) +
  fan(-10, 1150, 1.15, [58, 36, 14, -8]) +
  fan(760, 1150, 1.15, [-58, -36, -14, 8]) +
  fan(-20, 300, 0.95, [150, 122, 96]) +
  fan(770, 300, 0.95, [-150, -122, -96]) +
  fill(ALL, '#f2fff8', 0.1);

/** Where fruits ripen. */
export default { 'img/map/greenhouse': picture(WIDTH, HEIGHT, house, { scale: 0.7, alone: true }) };
