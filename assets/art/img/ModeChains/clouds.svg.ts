import { fill, gradient, picture, place } from '../../style/draw';
import { ellipse } from '../../style/path';

/** Puffs of a bank that is round on all sides: x, y, radius. The last one fills its middle. */
const PUFFS = [
  [-86, 8, 22],
  [-58, -10, 30],
  [-20, -20, 36],
  [26, -24, 40],
  [62, -8, 32],
  [88, 10, 20],
  [-62, 22, 25],
  [-26, 32, 27],
  [14, 26, 32],
  [54, 24, 26],
  [0, 4, 60, 30],
] as const;

/** All puffs as one shape, moved up and smaller by so much. */
const shape = (rise: number, less: number): string =>
  PUFFS.map(([x, y, rx, ry = rx]) => ellipse(x, y - rise, rx - less, ry - less)).join(' ');

/** Darker towards its lower edge: where banks cover each other, each one still shows. */
const bank = (light: string, low: string, shade: string): string =>
  fill(shape(0, 0), shade) +
  gradient(
    shape(5, 2),
    [0, -60, 0, 60],
    [
      [0, light],
      [0.45, light],
      [1, low],
    ],
  );

/** Cloud banks that close over the screen, and stay around the boss. */
export default {
  'img/ModeChains/bg/yun01': picture(
    300,
    180,
    place(150, 90, 1.32, () => bank('#ffffff', '#d3e6fb', '#a9c8ec')),
  ),
  'img/ModeChains/bg/yun02': picture(
    300,
    180,
    place(150, 90, 1.32, () => bank('#f6faff', '#c3dbf6', '#9dbfe6'), 0, true),
  ),
};
