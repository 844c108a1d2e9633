import { type ChestLook, chest, chests } from '../../style/chest';
import { fill, glow, picture, place, shine, toon } from '../../style/draw';
import { gem } from '../../style/gems';
import { coin, diamond, parcel, playSign, sack, sparkle, ticket } from '../../style/money';
import { hues } from '../../style/palette';
import { ellipse, polygon, star } from '../../style/path';
import { slab } from '../../style/widgets';

const pictures: Record<string, string> = {};
const draw = (path: string, size: readonly [number, number], art: () => string, scale = 1): void => {
  pictures[path] = picture(...size, place(size[0] / 2, size[1] / 2, scale, art));
};

const pile = (scale: number, spots: readonly (readonly [number, number])[], art: () => string): string =>
  spots.map(([x, y]) => place(x, y, scale, art)).join('');

const coins = (): string =>
  pile(
    0.62,
    [
      [-30, 26],
      [30, 28],
      [0, 30],
      [-16, 4],
      [18, 4],
      [0, -22],
    ],
    () => coin(),
  );
const bag = (): string =>
  place(-8, -6, 1.12, () => sack(hues.wood, fill(star(0, 14, 13, 6, 5, -90, 2), hues.yellow.base))) +
  pile(
    0.46,
    [
      [34, 34],
      [14, 42],
    ],
    () => coin(),
  );
const chestOfCoins = (): string => place(0, 6, 1.15, () => chest({ ...chests.gold, open: true }));
const diamonds = (): string =>
  pile(
    0.62,
    [
      [-28, 18],
      [28, 20],
      [0, -10],
    ],
    () => diamond(),
  ) + sparkle(-36, -28, 14);
const coupons =
  (count: number): (() => string) =>
  () =>
    Array.from({ length: count }, (_, i) =>
      place((i - (count - 1) / 2) * 17, (i - (count - 1) / 2) * -15, 1, () =>
        ticket(hues.orange, playSign(0.8)),
      ),
    ).join('');

draw('img/ModeBackpackHero/good200', [130, 130], coins);
draw('img/ModeBackpackHero/good201', [130, 130], bag);
draw('img/ModeBackpackHero/good202', [130, 130], chestOfCoins);
draw('img/ModeBackpackHero/good300', [130, 130], diamonds);
draw('img/icon/g200', [130, 130], coins);
draw('img/icon/g201', [130, 130], bag);
draw('img/icon/g202', [130, 130], chestOfCoins);
draw('img/icon/g300', [130, 130], diamonds);
draw('img/icon/g20000', [130, 130], coupons(1));
draw('img/icon/g20001', [130, 130], coupons(2));
draw('img/icon/g20002', [130, 130], coupons(3));
draw(
  'img/icon/g30000',
  [130, 130],
  () =>
    place(0, 4, 1.15, () => parcel(hues.orange, hues.white)) +
    place(24, 30, 0.62, () => ticket(hues.yellow, playSign(0.8))),
);

/** The two boxes of the shop; large, before and as they open. */
for (const [id, look] of [
  [10001, chests.blue],
  [10101, chests.gold],
] as [number, ChestLook][]) {
  draw(`img/ModeBackpackHero/good${id}_shop`, [200, 180], () => chest(look), 1.75);
  draw(`img/ModeBackpackHero/good${id}_closed`, [400, 360], () => place(0, 10, 1, () => chest(look)), 3.1);
  draw(`img/ModeBackpackHero/good${id}`, [400, 360], () => chest({ ...look, open: true }), 3.1);
}

/** Chests of the chapter's progress: small, middle, large; closed and opened. */
['boxicon', 'boxicon2', 'boxicon3'].forEach((name, i) => {
  const look = [chests.wood, chests.blue, chests.gold][i];
  draw(`img/ModeBackpackHero/${name}_01`, [90, 90], () => chest(look), 0.78 + i * 0.06);
  draw(
    `img/ModeBackpackHero/${name}_02`,
    [90, 90],
    () => place(0, 6, 1, () => chest({ ...look, open: true })),
    0.72 + i * 0.05,
  );
});

/** Chests that dragons drop: for cards, for weapons, and a pumpkin for the third pool. */
const pumpkin = (): string =>
  toon(polygon('-6,-26 2,-44 14,-42 8,-24', 3), hues.leaf, { shade: 4, rim: 2 }) +
  toon(ellipse(-24, 6, 19, 28), hues.orange, { shade: 6, rim: 3 }) +
  toon(ellipse(24, 6, 19, 28), hues.orange, { shade: 6, rim: 3 }) +
  toon(ellipse(0, 6, 22, 31), hues.orange, { shade: 7, rim: 4 }) +
  fill(polygon('-24,-8 -8,0 -22,6', 1), hues.yellow.light) +
  fill(polygon('24,-8 8,0 22,6', 1), hues.yellow.light) +
  fill(polygon('-20,16 -10,20 -5,14 5,20 10,14 20,16 10,28 -10,28', 1), hues.yellow.light);
draw('img/ModeChains/icon_tcs_bx01', [90, 90], () => chest(chests.wood), 0.9);
draw('img/ModeChains/icon_tcs_bx02', [90, 90], () => chest(chests.gold), 0.9);
draw('img/ModeChains/icon_tcs_bx03', [90, 90], pumpkin, 0.96);
draw('img/ModeBackpackHero/gemicon/gem_bbbs', [110, 110], () => gem('hexagon', hues.teal, 'bag'));

pictures['img/icon/shopbg'] = picture(
  214,
  252,
  slab(214, 252, { light: '#ffffff', base: '#fff6e2', dark: '#d9a86e' }, 24, 9) +
    glow(107, 100, 92, [
      [0, '#ffe08a', 0.9],
      [1, '#ffe08a', 0],
    ]) +
    shine(184, 20, 7, 3, 30, 0.6),
);

export default pictures;
