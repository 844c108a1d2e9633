import { chest, chests } from '../../style/chest';
import { dragons } from '../../style/dragon';
import { fill, line, outline, picture, place, shine, toon } from '../../style/draw';
import { keg } from '../../style/keg';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, ellipse, polygon } from '../../style/path';

/** Forepaw of the divine dragon from above, its talons down. */
function claw(): string {
  const { skin, belly, mane } = dragons.divine;
  const toe = (): string =>
    toon(blob('-9,36! 9,36! 12,52 7,68 -6,84! -3,66 -10,52'), belly, { shade: 5, rim: 3 }) +
    toon(blob('-15,-14 15,-14 17,10 19,28 12,43 -12,43 -19,28 -17,10'), skin, {
      shade: 7,
      rim: 4,
      inside: line('-9,14 0,18 9,14', skin.dark, 4) + line('-9,25 0,29 9,25', skin.dark, 4),
    });
  const toes: [number, number, number, boolean][] = [
    [-29, -4, 20, false],
    [29, -4, -20, true],
    [0, 12, 0, false],
  ];
  return (
    toon(
      blob('-25,-44! -46,-66! -29,-70 -31,-94! -13,-80 0,-98! 13,-80 31,-94! 29,-70 46,-66! 25,-44!', 0.32),
      mane,
      {
        shade: 7,
        rim: 4,
      },
    ) +
    toes.map(([x, y, angle, flip]) => place(x, y, 1, toe, angle, flip)).join('') +
    toon(blob('0,-66 24,-60 37,-34 41,-8 31,14 14,20 0,18 -14,20 -31,14 -41,-8 -37,-34 -24,-60'), skin, {
      shade: 9,
      rim: 5,
    }) +
    toon(polygon('0,-54 15,-28 0,4 -15,-28', 4), belly, { shade: 5, rim: 3 }) +
    shine(-23, -40, 10, 5, -50)
  );
}

const meteor = (): string =>
  toon(
    blob('-42,18 -46,-16! -33,-6 -30,-40! -16,-24 -2,-62! 12,-26 30,-44! 32,-8 47,-20! 42,18 0,40', 0.34),
    hues.orange,
    {
      shade: 0,
      rim: 4,
      inside: fill(blob('-30,20 -26,-10! -14,-2 0,-36! 13,-4 26,-14! 30,20 0,40', 0.34), hues.yellow.base),
    },
  ) +
  toon(blob('-36,20 -30,-4 -8,-14 18,-10 35,6 36,28 18,48 -8,52 -30,42'), hues.leather, {
    shade: 10,
    rim: 5,
    inside:
      fill(ellipse(-12, 10, 9, 7), hues.leather.dark) +
      fill(ellipse(14, 28, 8, 6), hues.leather.dark) +
      fill(ellipse(14, 4, 4, 3), hues.leather.dark) +
      outline('M-32 30L-18 34L-10 28M2 50L4 40L12 42', hues.orange.base, 4),
  });

/** A splintered board. */
const splinter = (hue: Hue): string =>
  picture(
    60,
    30,
    place(30, 15, 1, () =>
      toon(blob('-26,-7! -10,-9 20,-8! 14,-2! 26,3! 12,9 -20,8! -14,2!', 0.2), hue, { shade: 4, rim: 3 }),
    ),
  );
/** Half of a band, or of a lock's frame. */
const hoop = (): string =>
  picture(
    60,
    36,
    place(
      30,
      14,
      1,
      () =>
        outline('M-22 -4C-16 14 14 16 22 -2', INK, 13) +
        outline('M-22 -4C-16 14 14 16 22 -2', hues.steel.base, 6),
    ),
  );
const stone = (): string =>
  picture(
    40,
    40,
    place(20, 20, 1, () =>
      toon(blob('-14,-6 -4,-15 12,-11 15,4 4,14 -11,11'), hues.leather, { shade: 5, rim: 3 }),
    ),
  );

export default {
  'img/monster/bits/red': splinter(hues.red),
  'img/monster/bits/wood': splinter(hues.wood),
  'img/monster/bits/hoop': hoop(),
  'img/monster/bits/stone': stone(),
  'img/monster/divine_top/claw': picture(200, 200, place(100, 100, 1, claw), { scale: 3 }),
  'img/monster/keg': picture(90, 110, place(45, 60, 1.08, keg)),
  'img/monster/meteor': picture(120, 120, place(60, 64, 0.98, meteor)),
  'img/monster/crate': picture(
    110,
    100,
    place(55, 50, 1.1, () => chest(chests.wood)),
  ),
  // Lies below every figure.
  'img/kit/shadow': picture(100, 34, fill(ellipse(50, 17, 48, 15), hues.night.dark, 0.35)),
};
