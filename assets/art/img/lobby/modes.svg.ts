import { dragonHead, dragons } from '../../style/dragon';
import { fill, outline, picture, place, shine, toon } from '../../style/draw';
import { heroPortrait } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';
import { weapons } from '../../style/weapons';
import { zombieHead, zombies } from '../../style/zombie';

const SIZE = 160;

/** Round window with a scene that reaches over its rim. */
function icon(hue: Hue, art: () => string): string {
  const rays = Array.from(
    { length: 8 },
    (_, i) =>
      `<g transform="rotate(${i * 45 + 10})">${fill(polygon('0,0 -16,-90 16,-90'), hue.light, 0.4)}</g>`,
  ).join('');
  return picture(
    SIZE,
    SIZE,
    place(
      80,
      82,
      1,
      () =>
        toon(ellipse(0, 0, 70), hue, { shade: 10, rim: 6, inside: rays }) +
        outline(ellipse(0, 0, 61), hue.dark, 3) +
        art(),
    ),
  );
}

const bullet = (x: number, y: number, angle: number, scale = 1): string =>
  place(
    x,
    y,
    scale,
    () =>
      toon(blob('-10,-2! -9,-15 0,-30 9,-15 10,-2!'), hues.orange, { shade: 4, rim: 3 }) +
      toon(box(-11, -5, 22, 26, 3), hues.yellow, { shade: 5, rim: 3 }) +
      toon(box(-12.5, 17, 25, 8, 3), hues.yellow, { shade: 3, rim: 0 }),
    angle,
  );

const ball = (x: number, y: number): string =>
  toon(ellipse(x, y, 17), hues.red, { shade: 6, rim: 4 }) + shine(x - 6, y - 8, 5, 3);

/** Signs of the modes in the game hub. */
export default {
  'img/ModeChains/icon_tcl': icon(hues.blue, () => place(-4, 4, 0.76, () => dragonHead(dragons.red, true))),
  'img/ModeTKnife/icon_sjxyx': icon(
    hues.purple,
    () =>
      outline('M-62 46C-30 -24 10 -40 34 -28', INK, 9) +
      outline('M-62 46C-30 -24 10 -40 34 -28', '#ffffff', 3.5).replace('/>', ' stroke-dasharray="10 10"/>') +
      place(18, 6, 1.5, weapons[1000].art, 58),
  ),
  'img/ModePickupBullet/icon_zbzd': icon(
    hues.teal,
    () => bullet(-34, 14, -24, 1.5) + bullet(34, 14, 24, 1.5) + bullet(0, -2, 0, 1.8),
  ),
  'img/ModeBulletsRebound/icon_tltq': icon(
    hues.green,
    () =>
      toon(box(-66, 34, 132, 18, 6), hues.wood, { shade: 5, rim: 3 }) +
      outline('M-50 -44L-16 30L18 -22L38 10', INK, 10) +
      outline('M-50 -44L-16 30L18 -22L38 10', '#ffffff', 4).replace('/>', ' stroke-dasharray="10 9"/>') +
      ball(42, 6),
  ),
  'img/ModeTideDefend/icon_mtwf': icon(
    hues.night,
    () =>
      place(-30, 12, 0.76, () => zombieHead(zombies.courier)) +
      place(40, 14, 0.8, () => zombieHead(zombies.bucket)) +
      place(0, 26, 1.05, () => zombieHead(zombies.small)),
  ),
  'img/ModeManGuards/icon_ydsc': icon(
    hues.orange,
    () =>
      toon(ellipse(18, -6, 46), hues.red, { shade: 6, rim: 4 }) +
      fill(ellipse(18, -6, 33), '#ffffff') +
      fill(ellipse(18, -6, 21), hues.red.base) +
      ['M-60 0L-36 -8', 'M-62 22L-34 12', 'M-54 43L-26 33']
        .map((d) => outline(d, INK, 12) + outline(d, '#ffffff', 5))
        .join('') +
      toon(star(22, -8, 25, 13, 9, -90, 2), hues.yellow, { shade: 0, rim: 0 }) +
      bullet(2, 4, 70, 1.35),
  ),
  'img/ModeAllOutAttack/icon_qjcj': icon(
    hues.red,
    () =>
      place(-40, 20, 0.66, () => heroPortrait(heroes.soldier)) +
      place(40, 20, 0.66, () => heroPortrait(heroes.soldier)) +
      place(0, 14, 1.02, () => heroPortrait(heroes.golden)),
  ),
};
