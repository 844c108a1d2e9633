import { dragonHead, dragons } from '../../assets/art/style/dragon';
import { fill, glow, gradient, picture, place } from '../../assets/art/style/draw';
import { heroFigure } from '../../assets/art/style/hero';
import { heroes } from '../../assets/art/style/heroLook';
import { box, polygon } from '../../assets/art/style/path';
import { swordOfTheHero } from '../../assets/art/style/weapons';

const SIZE = 192;
const SUN = [84, 104] as const;

const rays = Array.from({ length: 10 }, (_, i) => {
  const at = (turn: number): [number, number] => [
    SUN[0] + Math.cos(turn) * SIZE * 1.5,
    SUN[1] + Math.sin(turn) * SIZE * 1.5,
  ];
  const turn = (i * Math.PI) / 5 + 0.1;
  return fill(polygon([[...SUN], at(turn), at(turn + 0.3)]), '#ffffff', 0.22);
}).join('');

const sword = `<g transform="translate(0 -32)">${swordOfTheHero()}</g>`;

/** The game's icon on the player's phone: the hero before the dragon. Hosts round its corners. */
export const icon = picture(
  SIZE,
  SIZE,
  gradient(
    box(0, 0, SIZE, SIZE),
    [0, 0, 0, SIZE],
    [
      [0, '#2a62d8'],
      [0.55, '#3fa4f5'],
      [1, '#9fe0ff'],
    ],
  ) +
    rays +
    glow(...SUN, 110, [
      [0, '#fffbe0', 1],
      [0.35, '#ffe98a', 0.7],
      [1, '#ffe98a', 0],
    ]) +
    place(104, 70, 0.86, () => dragonHead(dragons.red, true), 4, true) +
    place(66, 244, 0.86, () =>
      heroFigure(heroes.shuai, { right: -118, held: sword, heldAngle: 146, caped: true }),
    ),
);
