import { chest, chests } from '../../style/chest';
import { fill, picture, place, shine, toon } from '../../style/draw';
import { keg } from '../../style/keg';
import { hues } from '../../style/palette';
import { blob, ellipse, polygon, taper } from '../../style/path';

/** Forepaw of the divine dragon from above, its talons down. */
function claw(): string {
  const talon = (x: number, y: number, angle: number): string =>
    place(
      x,
      y,
      1,
      () => toon(blob('-11,-4 11,-4 9,18 0,40! -9,18'), hues.yellow, { shade: 5, rim: 3 }),
      angle,
    );
  const toe = (points: readonly (readonly [number, number, number])[]): string =>
    toon(taper(points), hues.night, { shade: 7, rim: 4 });
  return (
    talon(-62, 26, 22) +
    talon(-22, 48, 8) +
    talon(22, 48, -8) +
    talon(62, 26, -22) +
    toe([
      [-20, -10, 40],
      [-48, 6, 36],
      [-62, 28, 28],
    ]) +
    toe([
      [20, -10, 40],
      [48, 6, 36],
      [62, 28, 28],
    ]) +
    toe([
      [-10, 0, 40],
      [-20, 26, 36],
      [-23, 50, 28],
    ]) +
    toe([
      [10, 0, 40],
      [20, 26, 36],
      [23, 50, 28],
    ]) +
    toon(blob('-34,-88! 34,-88! 36,-50 44,-22 30,8 0,16 -30,8 -44,-22 -36,-50'), hues.night, {
      shade: 9,
      rim: 5,
      inside: [-70, -44, -18]
        .map((y) =>
          fill(
            polygon(
              [
                [0, y - 12],
                [13, y],
                [0, y + 12],
                [-13, y],
              ],
              3,
            ),
            hues.yellow.base,
          ),
        )
        .join(''),
    }) +
    shine(-22, -60, 9, 4, -70)
  );
}

const meteor = (): string =>
  toon(blob('-24,-30! -46,-56! -14,-50 0,-60! 14,-50 46,-56! 26,-28'), hues.orange, { shade: 6, rim: 3 }) +
  toon(blob('-44,4 -32,-26 0,-38 32,-28 46,2 34,34 2,46 -32,36'), hues.leather, {
    shade: 11,
    rim: 5,
    inside:
      fill(ellipse(-14, -6, 11, 9), hues.leather.dark) +
      fill(ellipse(16, 16, 9, 7), hues.leather.dark) +
      fill(ellipse(18, -14, 5, 4), hues.leather.dark) +
      fill(ellipse(-12, 22, 6, 5), hues.orange.base),
  });

export default {
  'img/monster/claw': picture(200, 200, place(100, 100, 1, claw)),
  'img/monster/keg': picture(90, 110, place(45, 60, 1.08, keg)),
  'img/monster/meteor': picture(120, 120, place(60, 66, 1.12, meteor)),
  'img/monster/crate': picture(
    110,
    100,
    place(55, 50, 1.1, () => chest(chests.wood)),
  ),
  // Lies below every figure.
  'img/kit/shadow': picture(100, 34, fill(ellipse(50, 17, 48, 15), hues.night.dark, 0.35)),
};
