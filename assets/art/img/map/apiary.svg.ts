import { gradient, picture, place } from '../../style/draw';
import { hues } from '../../style/palette';
import { box } from '../../style/path';
import { bush, cloud, flower, hill, tree, tuft } from '../../style/scenery';

const WIDTH = 750;
const HEIGHT = 1700;
const MEADOW = 1330;

/** Joins itself at both sides. */
const wrapped = (x: number, y: number, scale: number, art: () => string): string =>
  [x - WIDTH, x, x + WIDTH].map((at) => place(at, y, scale, art)).join('');

const land =
  gradient(
    box(0, 0, WIDTH, HEIGHT),
    [0, 0, 0, MEADOW],
    [
      [0, '#5aa9ec'],
      [0.75, '#c9ecff'],
      [1, '#f4fbe0'],
    ],
  ) +
  wrapped(120, 190, 1, () => cloud()) +
  wrapped(590, 330, 0.9, () => cloud()) +
  wrapped(330, 980, 0.8, () => cloud()) +
  hill('-200,1180 0,1150 190,1190 375,1140 560,1190 750,1150 950,1190', hues.teal) +
  wrapped(90, 1215, 1.3, () => tree(hues.leaf, false)) +
  wrapped(655, 1220, 1.5, () => tree(hues.leaf, false)) +
  hill('-200,1262 0,1230 190,1268 375,1250 560,1268 750,1230 950,1262', hues.green) +
  wrapped(40, 1320, 1.1, () => bush(hues.leaf)) +
  wrapped(710, 1380, 0.9, () => bush(hues.leaf)) +
  wrapped(118, 1420, 1.1, () => flower(hues.pink)) +
  wrapped(170, 1500, 1, () => flower(hues.white)) +
  wrapped(610, 1470, 1.1, () => flower(hues.purple)) +
  wrapped(560, 1560, 1, () => flower(hues.pink)) +
  [60, 230, 330, 450, 540, 690].map((x, i) => wrapped(x, 1400 + ((i * 83) % 260), 1, () => tuft())).join('');

/** Where the bees live. */
export default { 'img/map/apiary': picture(WIDTH, HEIGHT, land, { alone: true, scale: 0.6 }) };
