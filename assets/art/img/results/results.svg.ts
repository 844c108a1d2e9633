import { dragonHead, dragons } from '../../style/dragon';
import { fill, glow, gradient, outline, picture, place, shine, toon, tube } from '../../style/draw';
import { heroFigure } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { cup } from '../../style/money';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';
import { signs } from '../../style/signs';
import { heldSword } from '../../style/weapons';
import { zombieHead, zombies } from '../../style/zombie';

/** Wide ribbon for a result's title, which code writes on it. */
function plate(width: number, height: number, hue: Hue, crest: string): string {
  const [middle, y] = [width / 2, height * 0.3];
  const w = width / 2 - 62;
  const h = height * 0.54;
  const tail = (side: 1 | -1): string =>
    toon(
      polygon(
        [
          [middle + side * (w - 30), y + 24],
          [middle + side * (w + 56), y + 20],
          [middle + side * (w + 34), y + 24 + h * 0.46],
          [middle + side * (w + 56), y + h + 18],
          [middle + side * (w - 30), y + h + 18],
        ],
        4,
      ),
      { light: hue.base, base: hue.dark, dark: INK },
      { shade: 0, rim: 3 },
    );
  const front = blob(
    [
      [middle - w, y + 8],
      [middle, y - 6],
      [middle + w, y + 8],
      [middle + w, y + h + 6],
      [middle, y + h - 8],
      [middle - w, y + h + 6],
    ]
      .map(([px, py], i) => `${px},${py}${i % 3 === 1 ? '' : '!'}`)
      .join(' '),
    0.34,
  );
  const gloss = blob(
    [
      [middle - w, y + 16],
      [middle, y + 2],
      [middle + w, y + 16],
      [middle + w, y + h * 0.42],
      [middle, y + h * 0.3],
      [middle - w, y + h * 0.42],
    ]
      .map(([px, py], i) => `${px},${py}${i % 3 === 1 ? '' : '!'}`)
      .join(' '),
    0.34,
  );
  return (
    tail(-1) + tail(1) + toon(front, hue, { shade: 9, rim: 5, inside: fill(gloss, hue.light, 0.5) }) + crest
  );
}

const stars = (x: number, y: number, hue: Hue): string =>
  [
    [-58, 10, 22],
    [58, 10, 22],
    [0, 0, 32],
  ]
    .map(([dx, dy, r]) =>
      toon(star(x + dx!, y + dy!, r!, r! * 0.5, 5, -90 + dx! / 4, 4), hue, { shade: 6, rim: 4 }),
    )
    .join('');

const cheering =
  glow(200, 150, 148, [
    [0, '#fff2b0', 1],
    [0.6, '#ffcb2e', 0.5],
    [1, '#ffcb2e', 0],
  ]) +
  Array.from({ length: 14 }, (_, i) => {
    const ray = polygon('200,150 184,2 216,2');
    const light = gradient(
      ray,
      [0, 2, 0, 150],
      [
        [0, '#fff6c9', 0],
        [0.5, '#fff6c9', 0.75],
      ],
    );
    return `<g transform="rotate(${(i * 360) / 14} 200 150)">${light}</g>`;
  }).join('') +
  place(206, 286, 1.46, () =>
    heroFigure(heroes.shuai, {
      mood: 'happy',
      caped: true,
      left: 140,
      right: -118,
      held: heldSword(),
      heldAngle: 146,
    }),
  ) +
  place(322, 240, 0.95, cup) +
  (
    [
      [60, 70, 'yellow'],
      [350, 60, 'pink'],
      [84, 190, 'blue'],
      [300, 30, 'green'],
    ] as const
  )
    .map(([x, y, name]) => toon(star(x, y, 14, 7, 5, -80, 2), hues[name], { shade: 3, rim: 2 }))
    .join('');

/** The hero, and whoever looms behind him; `middle`: of them all. */
const beatenBy = (winner: string, middle = 200): string =>
  glow(middle, 170, 140, [
    [0, '#8f9ad0', 0.8],
    [1, '#8f9ad0', 0],
  ]) +
  winner +
  fill(ellipse(150, 276, 96, 14), INK, 0.3) +
  place(150, 278, 1.2, () => heroFigure(heroes.shuai, { mood: 'sad', left: 30, right: -30, head: 8 })) +
  [-34, 0, 34].map((x, i) => place(150 + x, 96 - (i % 2) * 14, 0.5, signs.star, i * 20)).join('');

const dragon =
  tube('340,130 430,134 468,200 436,350', hues.red, 64) +
  place(318, 128, 1.18, () => dragonHead(dragons.red, true), 6, true);
const horde =
  place(340, 200, 1.15, () => zombieHead(zombies.bucket), 8) +
  place(48, 200, 1.2, () => zombieHead(zombies.courier), -8, true) +
  place(268, 128, 1.8, () => zombieHead(zombies.king), 4);

/** Slab for a short text. */
const label = (width: number, height: number, hue: Hue): string =>
  toon(
    polygon(
      [
        [4, 4],
        [width - 4, 4],
        [width - 18, height / 2],
        [width - 4, height - 4],
        [4, height - 4],
        [18, height / 2],
      ],
      5,
    ),
    hue,
    { shade: 6, rim: 4 },
  );

const demon: Hue = { light: '#c2405a', base: '#8f1f3f', dark: '#5a1030' };
const horned = (x: number, side: 1 | -1): string =>
  toon(
    blob(
      [
        [x, 30],
        [x + side * 26, 2],
        [x + side * 40, 14],
        [x + side * 22, 54],
      ]
        .map((p, i) => p.join(',') + (i === 1 ? '!' : ''))
        .join(' '),
    ),
    hues.cream,
    { shade: 5, rim: 3 },
  );

const stoneWall = (hue: Hue): string => {
  const bricks = Array.from({ length: 12 }, (_, i) => {
    const row = Math.floor(i / 2);
    return (
      toon(box((i % 2) * 98 + (row % 2 ? -48 : 2), row * 43 + 2, 96, 41, 8), hue, { shade: 6, rim: 4 }) +
      (row % 2 && i % 2 ? toon(box(148, row * 43 + 2, 96, 41, 8), hue, { shade: 6, rim: 4 }) : '')
    );
  }).join('');
  return picture(200, 260, fill(box(0, 0, 200, 260), hue.dark) + bricks, {
    border: { left: 50, right: 50, top: 45, bottom: 45 },
  });
};

export default {
  'img/common/img_slbt': picture(600, 160, plate(600, 160, hues.yellow, stars(300, 36, hues.orange))),
  'img/common/img_sbbt': picture(
    600,
    160,
    plate(600, 160, { light: '#b7c4e6', base: '#7f90bd', dark: '#566594' }, stars(300, 36, hues.grey)),
  ),
  'img/ModeTKnife/title_win': picture(560, 180, plate(560, 180, hues.orange, stars(280, 44, hues.yellow))),
  'img/ModeTKnife/title_lose': picture(
    560,
    180,
    plate(560, 180, { light: '#b7c4e6', base: '#7f90bd', dark: '#566594' }, stars(280, 44, hues.steel)),
  ),
  'img/ModeChains/ui/img_sl': picture(400, 300, cheering),
  'img/ModeChains/ui/img_sb': picture(500, 330, beatenBy(dragon, 250)),
  // At the far end of a loser's progress: so near he was.
  'img/ModeChains/ui/quarry': picture(
    110,
    100,
    place(52, 52, 0.42, () => dragonHead(dragons.red, true), 8, true),
  ),
  'img/ModeBackpackHero/img_sb': picture(400, 300, beatenBy(horde)),
  /** The hero alone, whoever has beaten him. */
  'img/results/beaten': picture(300, 300, beatenBy('', 150)),
  'img/ModeChains/ui/img_btembx': picture(
    500,
    110,
    horned(46, -1) +
      horned(454, 1) +
      toon(polygon('30,14 470,14 488,58 460,102 40,102 12,58', 8), demon, { shade: 9, rim: 4 }) +
      outline(polygon('42,26 458,26 472,58 450,90 50,90 28,58', 6), hues.yellow.dark, 3) +
      shine(60, 24, 16, 4, 0, 0.5),
  ),
  'img/ModeChains/game/wall': stoneWall(hues.grey),
  'img/ModeChains/game/wall1': stoneWall(hues.wood),
  'img/ModeBulletsRebound/img_wzbt01': picture(180, 50, label(180, 50, hues.teal)),
  'img/ModeBulletsRebound/img_wzbt02': picture(180, 50, label(180, 50, hues.orange)),
  'plorx_qiv/level/cw': picture(
    160,
    160,
    place(
      80,
      80,
      1,
      () =>
        outline('M-44 -44L44 44M44 -44L-44 44', INK, 40) +
        outline('M-44 -44L44 44M44 -44L-44 44', hues.red.base, 28) +
        outline('M-44 -49L-10 -15', hues.red.light, 7),
    ),
  ),
  'plorx_qiv/level/dg': picture(
    160,
    160,
    place(
      80,
      80,
      1,
      () =>
        outline('M-52 4L-16 40L52 -38', INK, 40) +
        outline('M-52 4L-16 40L52 -38', hues.green.base, 28) +
        outline('M-52 -1L-22 29', hues.green.light, 7),
    ),
  ),
};
