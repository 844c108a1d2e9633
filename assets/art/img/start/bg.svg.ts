import { type DragonLook, dragonHead, dragons } from '../../style/dragon';
import { dragonBody, type Way } from '../../style/dragonBody';
import { clip, fill, glow, gradient, outline, picture, place, toon, withPen } from '../../style/draw';
import { heroFigure } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { hues } from '../../style/palette';
import { blob, box, ellipse, polygon } from '../../style/path';
import { bush, castle, cloud, flower, hill, mountain, pine, rock, tree, tuft } from '../../style/scenery';
import { swordOfTheHero } from '../../style/weapons';

const WIDTH = 750;
const HEIGHT = 1700;
const SUN = [250, 640] as const;

const sky =
  gradient(
    box(0, 0, WIDTH, 1100),
    [0, 0, 0, 950],
    [
      [0, '#2a62d8'],
      [0.35, '#3fa4f5'],
      [0.65, '#9fe0ff'],
      [0.9, '#fff3c4'],
    ],
  ) +
  Array.from({ length: 14 }, (_, i) => {
    const from = ((i * 360) / 14) * (Math.PI / 180);
    const to = from + 0.2;
    const at = (angle: number): [number, number] => [
      SUN[0] + Math.cos(angle) * 1300,
      SUN[1] + Math.sin(angle) * 1300,
    ];
    return fill(polygon([[SUN[0], SUN[1]], at(from), at(to)]), '#ffffff', 0.13);
  }).join('') +
  glow(SUN[0], SUN[1], 330, [
    [0, '#fffbe0', 1],
    [0.22, '#fff2b0', 0.95],
    [0.3, '#ffe98a', 0.5],
    [1, '#ffe98a', 0],
  ]);

/** Way of the dragon from the far hills to the front: x, y, size. */
const way: Way = [
  [455, 868, 0.16],
  [560, 880, 0.2],
  [640, 905, 0.26],
  [600, 945, 0.33],
  [440, 968, 0.4],
  [250, 985, 0.47],
  [120, 1030, 0.56],
  [170, 1100, 0.68],
  [360, 1130, 0.82],
  [560, 1120, 0.98],
  [680, 1040, 1.12],
  [690, 920, 1.22],
  [630, 830, 1.3],
];

const dragon = (look: DragonLook): string =>
  dragonBody(look, way) + withPen(5.5, () => place(556, 752, 1.72, () => dragonHead(look, true), -14, true));

const far =
  place(610, 330, 1.1, () => cloud()) +
  place(90, 420, 0.9, () => cloud()) +
  place(690, 560, 0.7, () => cloud('#fffdf2', '#d5ebff')) +
  place(60, 150, 1.2, () => cloud('#dff1ff', '#a9d4fb')) +
  place(560, 90, 0.9, () => cloud('#cfe8ff', '#93c6f7')) +
  mountain(90, 880, 330, 250, { light: '#bcd3ff', base: '#9db9f2', dark: '#7d97dd' }) +
  mountain(640, 880, 400, 300, { light: '#bcd3ff', base: '#8fb0f0', dark: '#6f8bd8' }) +
  mountain(380, 880, 300, 170, { light: '#bcd3ff', base: '#a9c6f7', dark: '#8aa6e6' }) +
  hill(
    '-20,850 120,820 260,845 400,835 540,852 770,822',
    { light: '#a9ecc4', base: '#7fd8ae', dark: '#54b894' },
    10,
  ) +
  place(205, 842, 1.05, () => castle()) +
  [330, 352, 374, 30, 52]
    .map((x, i) => place(x, 850 - (i % 2) * 5, 0.3, () => pine(hues.teal, false)))
    .join('') +
  hill(
    '-20,905 110,865 300,880 470,862 620,890 770,868',
    { light: '#bdf08a', base: '#8edd62', dark: '#54b14b' },
    12,
  );

const river =
  fill(
    blob(
      '420,905! 470,905! 540,960 380,1010 330,1060 470,1130 640,1300! 250,1300! 190,1130 190,1040 330,980 440,945',
    ),
    '#52c4f7',
  ) + outline('M436 915C500 955 350 990 285 1040C250 1090 300 1150 320 1220', '#b5ecff', 5);

const valley =
  clip(
    box(0, 880, WIDTH, 420),
    hill(
      '-20,960 160,925 330,935 520,925 770,950',
      { light: '#c6f57c', base: '#96e04c', dark: '#5cb338' },
      14,
    ) + river,
  ) +
  [
    [40, 965, 0.5],
    [90, 955, 0.42],
    [700, 985, 0.5],
    [735, 1000, 0.6],
    [345, 925, 0.34],
  ]
    .map(([x, y, s]) => withPen(2.5, () => place(x!, y!, s!, () => tree())))
    .join('');

const near =
  hill(
    '-30,1210 90,1225 210,1210 330,1212 450,1255 600,1250 780,1180',
    { light: '#d2f77a', base: '#7fd63a', dark: '#3c9f2a' },
    18,
  ) +
  outline(
    'M-30 1210C30 1222 60 1224 90 1225C130 1225 170 1211 210 1210C250 1208 290 1206 330 1212C375 1220 405 1252 450 1255C500 1259 550 1260 600 1250C660 1240 720 1204 780 1180',
  ) +
  place(715, 1215, 1.5, () => tree()) +
  place(640, 1262, 0.9, () => bush(hues.leaf)) +
  place(40, 1235, 0.8, () => bush(hues.leaf)) +
  place(90, 1250, 0.55, () => rock()) +
  // The knoll the hero stands on.
  toon(
    blob('-60,1400! 20,1310 110,1276 240,1266 370,1280 450,1330 560,1400! 560,1480! -60,1480!'),
    hues.green,
    {
      shade: 0,
      rim: 16,
      inside: fill(ellipse(236, 1300, 120, 18), hues.leaf.dark, 0.45),
    },
  ) +
  hill(
    '-30,1440 140,1400 380,1420 560,1390 780,1430',
    { light: '#6cc64e', base: '#44a944', dark: '#237a45' },
    16,
  ) +
  [
    [70, 1560, 1.5],
    [690, 1560, 1.7],
  ]
    .map(([x, y, size]) => place(x!, y!, size!, () => bush(hues.leaf)))
    .join('') +
  hill('-30,1560 200,1520 470,1550 780,1510', { light: '#3f9f50', base: '#2b8550', dark: '#1c6547' }, 16) +
  (
    [
      [56, 1302, hues.pink],
      [352, 1300, hues.yellow],
      [412, 1304, hues.pink],
      [520, 1292, hues.white],
      [694, 1298, hues.yellow],
    ] as const
  )
    .map(([x, y, hue]) => place(x, y, 0.8, () => flower(hue)))
    .join('') +
  [
    [104, 1300],
    [470, 1296],
    [640, 1300],
    [590, 1290],
  ]
    .map(([x, y]) => place(x!, y!, 0.9, () => tuft()))
    .join('');

const hero = withPen(5.5, () =>
  place(232, 1296, 2.15, () =>
    heroFigure(heroes.shuai, {
      left: 48,
      right: -118,
      head: 4,
      caped: true,
      held: `<g transform="translate(0 -32)">${swordOfTheHero()}</g>`,
      heldAngle: 146,
    }),
  ),
);

/** The title picture; everything that matters stands between y 180 and 1520, so that short screens keep it. */
export default {
  'img/start/bg': picture(WIDTH, HEIGHT, sky + far + valley + dragon(dragons.red) + near + hero, {
    alone: true,
  }),
};
