import { fill, gradient, picture, place, withPen } from '../../style/draw';
import { type Land, lands } from '../../style/lands';
import { hues } from '../../style/palette';
import { box } from '../../style/path';
import { castle, cloud, hill, mountain } from '../../style/scenery';

const WIDTH = 750;
const HEIGHT = 1140;
const ALL = box(0, 0, WIDTH, HEIGHT);

/** Behind a duel: calm and pale, so that lines and shots are seen. */
function duel({ sky, clouds, far, mid, ground, tall, cap }: Land): string {
  const trees = (
    [
      [84, 1010, 1.3],
      [196, 1000, 1],
      [676, 1014, 1.4],
    ] as const
  ).map(([x, y, scale], i) => withPen(2.5, () => place(x, y, scale, tall[i % tall.length])));
  return (
    gradient(
      ALL,
      [0, 0, 0, HEIGHT * 0.8],
      [
        [0, sky[0]],
        [0.5, sky[1]],
        [1, sky[2]],
      ],
    ) +
    place(170, 190, 1, () => cloud(...(clouds ?? []))) +
    place(580, 330, 0.8, () => cloud(...(clouds ?? []))) +
    place(330, 520, 0.6, () => cloud(...(clouds ?? []))) +
    mountain(170, 900, 420, 260, far, cap) +
    mountain(560, 910, 480, 330, far, cap) +
    fill(ALL, sky[2], 0.3) +
    hill('-20,880 160,820 380,870 600,810 780,860', mid) +
    place(600, 830, 1.3, () => castle(hues.cream, far)) +
    hill('-20,960 200,920 420,970 620,930 780,980', ground) +
    trees.join('')
  );
}

/** One for each land, by its number. */
export default Object.fromEntries(
  lands.map((land, i) => [
    `img/map/duel${i || ''}`,
    picture(WIDTH, HEIGHT, duel(land), { scale: 0.7, alone: true }),
  ]),
);
