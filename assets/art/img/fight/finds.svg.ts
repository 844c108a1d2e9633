import { fill, glow, outline, picture, place, shine, toon, withPen } from '../../style/draw';
import { heroPortrait } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon } from '../../style/path';
import { signs } from '../../style/signs';

const pictures: Record<string, string> = {};
const draw = (path: string, width: number, height: number, art: () => string): void => {
  pictures[path] = picture(width, height, place(width / 2, height / 2, 1, art));
};
const icon = 'img/fight/icon/';

/** The light under what can be picked up. */
draw('img/fight/halo', 170, 170, () =>
  glow(0, 0, 84, [
    [0, '#fffbe0', 0.95],
    [0.45, '#ffe56a', 0.6],
    [1, '#ffd23a', 0],
  ]),
);

/** Plates of the markers at the screen's edge, and the arrows that turn around them. */
const plate = (hue: Hue) => (): string =>
  toon(ellipse(0, 0, 40), hue, { shade: 6, rim: 4 }) + fill(ellipse(0, 0, 30), INK, 0.35);
const arrow = (hue: Hue) => (): string =>
  toon(polygon('0,-22 22,16 0,6 -22,16', 4), hue, { shade: 5, rim: 3 });
draw(`${icon}mokw_bg_frame_1`, 88, 88, plate(hues.purple));
draw(`${icon}mokw_bg_frame_2`, 88, 88, plate(hues.yellow));
draw(`${icon}mokw_bg_suiji`, 88, 88, plate(hues.teal));
draw(`${icon}mokw_bg_frame_goldarrow`, 52, 48, arrow(hues.yellow));
draw(`${icon}mokw_bg_suiji_jiantou`, 52, 48, arrow(hues.teal));

draw(
  `${icon}hpbottle`,
  60,
  60,
  () =>
    toon(box(-7, -26, 14, 12, 3), hues.wood, { shade: 3, rim: 2 }) +
    toon(blob('-8,-14! 8,-14! 20,8 12,24 -12,24 -20,8'), hues.red, { shade: 6, rim: 3 }) +
    shine(-8, 4, 5, 3),
);
draw(
  `${icon}magnet`,
  60,
  60,
  () =>
    outline('M-15 18L-15 -4A15 15 0 0 1 15 -4L15 18', INK, 20) +
    outline('M-15 18L-15 -4A15 15 0 0 1 15 -4L15 18', hues.red.base, 12) +
    [-21, 9].map((x) => fill(box(x, 12, 12, 10), hues.white.base)).join(''),
);
draw(
  `${icon}box`,
  60,
  60,
  () =>
    toon(box(-23, -10, 46, 32, 5), hues.orange, { shade: 5, rim: 3 }) +
    toon(box(-26, -18, 52, 14, 5), hues.yellow, { shade: 4, rim: 3 }) +
    toon(box(-5, -18, 10, 40, 2), hues.red, { shade: 3, rim: 0 }),
);
draw(`${icon}actskill_icon`, 60, 60, () => place(0, 0, 1, signs.sword));
draw(`${icon}passskill_icon`, 60, 60, () => place(0, 0, 1, signs.shield));
draw(
  `${icon}pet_fw_icon`,
  60,
  60,
  () =>
    toon(ellipse(0, 9, 15, 12), hues.orange, { shade: 4, rim: 3 }) +
    [
      [-18, -6],
      [-7, -17],
      [7, -17],
      [18, -6],
    ]
      .map(([x, y]) => toon(ellipse(x!, y!, 6, 7), hues.orange, { shade: 2, rim: 2 }))
      .join(''),
);
draw('img/role/touxiang05', 60, 60, () => place(0, 2, 0.6, () => heroPortrait(heroes.shuai)));

/** Ratings: each tier of five has a colour of its own, and 0 is none at all. */
const TIERS = [
  'grey',
  'yellow',
  'orange',
  'green',
  'teal',
  'blue',
  'purple',
  'pink',
  'red',
  'ice',
  'steel',
  'white',
] as const;
const star = polygon('0,-24 7,-9 23,-7 11,4 14,20 0,12 -14,20 -11,4 -23,-7 -7,-9', 3);
[...TIERS, 'leaf' as const].forEach((hue, tier) => {
  draw(`texture/star-icon/star${tier}`, 56, 56, () => toon(star, hues[hue], { shade: 5, rim: 3 }));
});

/** Rows of the hero's damage: what a skill's share fills. */
pictures['img/fight/damage_fill'] = picture(
  300,
  44,
  withPen(3, () => toon(box(0, 0, 300, 44, 14), hues.orange, { shade: 7, rim: 4, line: false })),
);

export default pictures;
