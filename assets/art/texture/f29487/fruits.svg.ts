import { fill, line, outline, picture, place, shine, toon } from '../../style/draw';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, ellipse } from '../../style/path';
import { fruitWidths } from './fruitWidths';

/** The twelve fruits of the merging levels, each larger than the last; all are round and smile. */
interface Fruit {
  hue: Hue;
  /** Drawn inside the skin, over the stalk, and behind the fruit; radius 50. */
  inside?: string;
  top?: string;
  behind?: string;
}

const leaf = (x: number, turn: number, hue: Hue = hues.leaf): string =>
  `<g transform="translate(${x} -46) rotate(${turn})">${toon(blob('0,0! 10,-16 26,-18! 20,0 6,6'), hue, { shade: 4, rim: 2 })}</g>`;
/** Leaves that hang down from the top. */
const calyx = (hue: Hue): string =>
  toon(blob('-34,-84! -33,-47! -21,-55 -14,-34! 0,-50 14,-34! 21,-55 33,-47! 34,-84!', 0.3), hue, {
    shade: 5,
    rim: 3,
  });
const stalk = outline('M0 -44L3 -58', INK, 10) + outline('M0 -44L3 -58', hues.wood.base, 4);
const soft = (light: string, base: string, dark: string): Hue => ({ light, base, dark });
const stripes = (colour: string): string =>
  [-36, -18, 0, 18, 36]
    .map((x) =>
      line(
        [
          [x * 0.5, -54],
          [x * 1.25, 0],
          [x * 0.5, 54],
        ],
        colour,
        7,
      ),
    )
    .join('');
const dots = (colour: string): string =>
  [
    [-24, -20],
    [4, -32],
    [26, -12],
    [-34, 8],
    [-14, 32],
    [18, 30],
    [36, 14],
  ]
    .map(([x, y]) => fill(ellipse(x!, y!, 2.6, 4), colour))
    .join('');

/** Hair of a coconut, combed down from its three eyes. */
const fibres =
  [-40, -29, 29, 40]
    .map((x) =>
      line(
        [
          [x * 0.7, -26],
          [x * 1.06, -2],
          [x * 0.95, 24],
        ],
        '#875a3a',
        3.5,
      ),
    )
    .join('') +
  ['-14,32 -11,40 -4,46', '0,30 2,38 8,44', '15,31 18,37 24,39']
    .map((points) => line(points, '#875a3a', 3.5))
    .join('') +
  (
    [
      [-9, -36],
      [9, -36],
      [0, -25],
    ] as const
  )
    .map(([x, y]) => fill(ellipse(x, y, 4.5, 5), '#5b3826'))
    .join('');

const fruits: Fruit[] = [
  { hue: soft('#c79bff', '#8a4fd8', '#5c2ea0'), top: stalk },
  { hue: soft('#ff9a8c', '#e8304a', '#a81c40'), top: stalk + leaf(2, 0) },
  { hue: soft('#ffd28a', '#ff9a2e', '#dd6a12'), top: leaf(0, -20) + leaf(0, 30), inside: dots('#e67d1c') },
  { hue: soft('#fff3a0', '#ffdc3c', '#eeaa1a'), top: leaf(2, 10) },
  { hue: soft('#d4f08a', '#96cf3f', '#5f9c2c'), top: stalk, inside: dots('#6fae30') },
  { hue: soft('#ff9c8c', '#f0483f', '#b82840'), top: stalk + leaf(4, 4) },
  {
    hue: soft('#ffd9c4', '#ffa98c', '#f07a72'),
    top: leaf(0, -10) + leaf(2, 26),
    inside: line('4,-54 -6,-20 2,10', '#f07a72', 4),
  },
  {
    hue: soft('#fff0a0', '#f7c53a', '#d8901e'),
    top: calyx(hues.leaf),
    inside: [-40, -20, 0, 20, 40]
      .map(
        (x) =>
          line(
            [
              [x - 40, 60],
              [x + 40, -60],
            ],
            '#d99c22',
            3,
          ) +
          line(
            [
              [x - 40, -60],
              [x + 40, 60],
            ],
            '#d99c22',
            3,
          ),
      )
      .join(''),
  },
  { hue: soft('#d9a877', '#a8744a', '#744a30'), inside: fibres },
  { hue: soft('#e4f7b0', '#b7dd74', '#82b04c'), top: stalk, inside: stripes('#cdeb96') },
  {
    hue: soft('#ffb0cf', '#f4689c', '#c23a78'),
    top: calyx(hues.green),
    inside: dots('#ffd9e6'),
  },
  { hue: soft('#8fe070', '#43a847', '#227345'), top: stalk, inside: stripes('#237a45') },
];

const face = (): string =>
  [-15, 15].map((x) => fill(ellipse(x, 4, 5, 7), INK) + fill(ellipse(x - 1.6, 1.4, 2), '#ffffff')).join('') +
  fill(ellipse(-25, 15, 6, 4), hues.pink.base, 0.7) +
  fill(ellipse(25, 15, 6, 4), hues.pink.base, 0.7) +
  line('-8,14 -4.5,18.5 0,20 4.5,18.5 8,14', INK, 3.5);

export default Object.fromEntries(
  fruits.map(({ hue, inside = '', top = '', behind = '' }, i) => {
    const width = fruitWidths[i];
    const scale = width / 108;
    // The skin touches the picture's sides, so that the body is as large as it looks.
    return [
      `texture/f29487/f29487_${i + 1}`,
      picture(
        width,
        width,
        place(
          width / 2,
          width / 2,
          scale,
          () =>
            behind +
            toon(ellipse(0, 0, 52), hue, {
              shade: 8,
              rim: 4,
              inside: inside + (top ? place(0, 12, 0.9, () => top) : ''),
            }) +
            shine(-27, -25, 9, 5) +
            face(),
        ),
      ),
    ];
  }),
);
