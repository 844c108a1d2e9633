import { chest, chests } from '../../style/chest';
import { fill, outline, picture, place, shine, toon } from '../../style/draw';
import { keg } from '../../style/keg';
import * as money from '../../style/money';
import { type Hue, hues, INK, rarityHues } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';

const horns = (): string =>
  toon(blob('-30,-30! -46,-44 -38,-58 -28,-46 -14,-38!'), hues.cream, { shade: 5 }) +
  toon(blob('30,-30! 46,-44 38,-58 28,-46 14,-38!'), hues.cream, { shade: 5 });

/** A chest with a will of its own: glowing eyes and teeth. */
const evilChest = (): string =>
  chest({
    body: hues.night,
    trim: hues.purple,
    behind: horns(),
    sign:
      fill(polygon('-26,-30 -6,-22 -10,-14 -24,-18', 3), hues.red.base) +
      fill(polygon('26,-30 6,-22 10,-14 24,-18', 3), hues.red.base) +
      toon(polygon('-24,-6 -16,8 -8,-6 0,8 8,-6 16,8 24,-6', 1), hues.white, { shade: 0, rim: 0 }),
  });

const goldMine = (): string =>
  toon(blob('-44,34 -38,6 -20,-16 2,-28 24,-12 40,8 44,34 20,41 -20,41'), hues.grey, { shade: 10, rim: 5 }) +
  toon(polygon('-24,14 -12,0 4,6 2,22 -16,26', 4), hues.yellow, { shade: 4 }) +
  toon(polygon('10,-4 22,-8 28,6 16,12', 4), hues.yellow, { shade: 4 }) +
  toon(polygon('14,22 28,16 34,30 20,34', 4), hues.yellow, { shade: 4 }) +
  money.sparkle(-18, 2, 11) +
  money.sparkle(26, -12, 9);

/** A card that shows what a dropped attribute does. */
const card = (hue: Hue, sign: string): string =>
  `<g transform="rotate(-8)">${toon(box(-29, -40, 58, 80, 11), hues.white, { shade: 5 })}${toon(box(-21, -32, 42, 64, 7), hue, { shade: 6, rim: 3 })}${sign}</g>`;

const up = toon(polygon('0,-20 18,0 8,0 8,19 -8,19 -8,0 -18,0', 3), hues.white, { shade: 4, rim: 0 });
const dice =
  fill(ellipse(-9, -9, 4.5), '#fff') +
  fill(ellipse(9, 9, 4.5), '#fff') +
  fill(ellipse(0, 0, 4.5), '#fff') +
  fill(ellipse(9, -9, 4.5), '#fff') +
  fill(ellipse(-9, 9, 4.5), '#fff');
const starSign = (size: number, colour = '#ffffff'): string =>
  fill(star(0, 0, size, size * 0.48, 5, -90, 2), colour);

const video =
  toon(box(-40, -28, 80, 58, 12), hues.purple, { shade: 7, rim: 4 }) +
  money.playSign(1.05) +
  shine(-29, -20, 7, 3);

const shareSign =
  toon(ellipse(0, 0, 40), hues.green, { shade: 9, rim: 4 }) +
  outline('M-15 2L14 -14M-15 2L14 18', INK, 12) +
  outline('M-15 2L14 -14M-15 2L14 18', '#ffffff', 5) +
  [
    [-16, 2],
    [15, -15],
    [15, 18],
  ]
    .map(([x, y]) => toon(ellipse(x!, y!, 8.5), hues.white, { shade: 3, rim: 0 }))
    .join('');

const bag =
  outline('M-14 -18C-14 -44 14 -44 14 -18', INK, 12) +
  outline('M-14 -18C-14 -44 14 -44 14 -18', hues.yellow.base, 5) +
  toon(polygon('-30,-18 30,-18 37,40 -37,40', 7), hues.pink, { shade: 9, rim: 4 }) +
  `<g transform="translate(0 12)">${starSign(17)}</g>`;

const coupon = (): string => money.ticket(hues.orange, money.playSign(0.8));
const ballHues = [hues.red, hues.orange, hues.yellow, hues.green, hues.teal, hues.blue, hues.purple];

const art: Record<string | number, string> = {
  1: money.bolt(),
  2: money.coin(),
  3: money.crystal(hues.teal),
  4: money.goldBar(),
  5: video,
  6: money.flask(hues.blue),
  7: money.crystal(hues.purple),
  8: money.crystal(hues.pink),
  9: chest(chests.wood),
  11: money.diamond(),
  15: money.coin(hues.steel),
  16: money.ticket(hues.blue, money.playSign(0.8)),
  18: money.cup(),
  19: money.key(hues.steel),
  20: money.key(hues.yellow),
  21: bag,
  22: money.parcel(hues.orange, hues.white) + place(18, 20, 0.5, coupon),
  23: money.medal(hues.yellow, hues.blue, `<g transform="translate(0 14)">${starSign(11)}</g>`),
  24: money.medal(hues.orange, hues.purple, `<g transform="translate(0 14)">${starSign(11)}</g>`),
  25: chest(chests.gold),
  26: shareSign,
  27: chest({
    ...chests.blue,
    sign: toon(star(0, -3, 19, 9.5, 5, -90, 3), hues.white, { shade: 4, rim: 0 }),
  }),
  35: card(hues.blue, up),
  36: card(hues.purple, dice),
  37: card(hues.green, up),
  38: chest({
    body: hues.yellow,
    trim: hues.orange,
    sign: toon(star(0, -3, 19, 9.5, 5, -90, 3), hues.red, { shade: 4, rim: 0 }),
  }),
  40: place(0, 3, 0.92, keg),
  41: place(0, 8, 0.86, evilChest),
  42: goldMine(),
  43: card(hues.orange, up),
  44: place(-13, 3, 0.86, () => card(hues.blue, up)) + place(15, 0, 0.86, () => card(hues.purple, up)),
  4000: money.parcel(hues.purple, hues.yellow),
};
[10, 12, 13, 14].forEach((id, i) => {
  art[id] = money.fragments(rarityHues[i]);
});
ballHues.forEach((hue, i) => {
  art[28 + i] = money.ball(hue, i + 1);
});

const pictures: Record<string, string> = {};
for (const [id, body] of Object.entries(art)) {
  pictures[`img/icon/c${id}`] = picture(
    100,
    100,
    place(50, 50, 1, () => body),
  );
}
pictures['img/lobby/icon_adcard'] = picture(100, 100, place(50, 50, 1, coupon));

/** Everything with a row in the table of items; fragments of equipment are drawn with the equipment. */
export default pictures;
