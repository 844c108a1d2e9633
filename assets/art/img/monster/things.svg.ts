import { chest, chests } from '../../style/chest';
import { dragons } from '../../style/dragon';
import { fill, line, outline, picture, place, shine, toon } from '../../style/draw';
import { keg } from '../../style/keg';
import { hues } from '../../style/palette';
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
    [-38, -8, 40, false],
    [38, -8, -40, true],
    [-16, 6, 11, false],
    [16, 6, -11, true],
  ];
  return (
    toon(
      blob('-30,-44! -58,-66! -36,-70 -38,-94! -16,-80 0,-98! 16,-80 38,-94! 36,-70 58,-66! 30,-44!', 0.32),
      mane,
      {
        shade: 7,
        rim: 4,
      },
    ) +
    toes.map(([x, y, angle, flip]) => place(x, y, 1, toe, angle, flip)).join('') +
    toon(blob('0,-66 32,-60 48,-34 52,-8 38,12 16,17 0,14 -16,17 -38,12 -52,-8 -48,-34 -32,-60'), skin, {
      shade: 9,
      rim: 5,
    }) +
    toon(polygon('0,-54 15,-28 0,4 -15,-28', 4), belly, { shade: 5, rim: 3 }) +
    shine(-30, -40, 10, 5, -45)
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

export default {
  'img/monster/divine_top/claw': picture(200, 200, place(100, 100, 1, claw)),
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
