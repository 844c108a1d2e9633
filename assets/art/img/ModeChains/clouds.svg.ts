import { fill, picture, place } from '../../style/draw';
import { ellipse } from '../../style/path';

/** Puffs of a bank that is round on all sides: x, y, radius. */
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
] as const;

const bank = (light: string, shade: string): string =>
  PUFFS.map(([x, y, r]) => fill(ellipse(x, y, r), shade)).join('') +
  PUFFS.map(([x, y, r]) => fill(ellipse(x - 2, y - 6, r - 3), light)).join('');

/** Cloud banks that stay around the boss. */
export default {
  'img/ModeChains/bg/yun01': picture(
    300,
    180,
    place(150, 90, 1.32, () => bank('#ffffff', '#cfe6ff')),
  ),
  'img/ModeChains/bg/yun02': picture(
    300,
    180,
    place(150, 90, 1.32, () => bank('#f1f7ff', '#bcd6f5'), 0, true),
  ),
};
