import { gradient, picture, place } from '../../style/draw';
import { hues } from '../../style/palette';
import { box } from '../../style/path';
import { castle, cloud, hill, mountain, pine, tree } from '../../style/scenery';

const WIDTH = 750;
const HEIGHT = 1140;

/** Behind a duel: calm and pale, so that lines and shots are seen. */
const land =
  gradient(
    box(0, 0, WIDTH, HEIGHT),
    [0, 0, 0, HEIGHT],
    [
      [0, '#6fb4ee'],
      [0.7, '#d5f0ff'],
    ],
  ) +
  place(170, 190, 1, () => cloud()) +
  place(580, 330, 0.8, () => cloud()) +
  place(330, 520, 0.6, () => cloud()) +
  mountain(170, 900, 420, 260, hues.steel) +
  mountain(560, 910, 480, 330, hues.steel) +
  hill('-20,880 160,820 380,870 600,810 780,860', hues.teal) +
  place(600, 830, 1.3, () => castle()) +
  hill('-20,960 200,920 420,970 620,930 780,980', hues.green) +
  place(90, 965, 1, () => tree(hues.leaf, false)) +
  place(180, 955, 0.8, () => pine(hues.leaf, false)) +
  place(680, 975, 1.1, () => pine(hues.leaf, false));

export default { 'img/map/duel': picture(WIDTH, HEIGHT, land, { scale: 0.7 }) };
