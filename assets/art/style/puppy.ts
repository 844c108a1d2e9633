import { fill, line, shine, toon } from './draw';
import { hues, INK } from './palette';
import { blob, box, ellipse } from './path';

const fur = hues.cream;
const patch = hues.wood;

/** The dog that fights along. Head around (0, 0), about 84 wide. */
export function puppyHead(): string {
  const eye = (x: number): string =>
    fill(ellipse(x, -2, 6.5, 8.5), INK) + fill(ellipse(x - 2, -5, 2.6), '#ffffff');
  return (
    toon(blob('-36,-10 -30,-32 0,-38 30,-32 36,-10 34,14 18,28 -18,28 -34,14'), fur, {
      shade: 7,
      rim: 0,
      inside: fill(ellipse(18, -8, 17, 20), patch.base),
    }) +
    toon(blob('-24,-34! -44,-32 -50,-8 -40,10 -30,-4 -24,-20'), patch, { shade: 6, rim: 3 }) +
    toon(blob('24,-34! 44,-32 50,-8 40,10 30,-4 24,-20'), patch, { shade: 6, rim: 3 }) +
    eye(-15) +
    eye(15) +
    toon(blob('-14,10 0,4 14,10 13,22 0,27 -13,22'), hues.white, { shade: 3, rim: 0 }) +
    toon(blob('-7,7 0,5 7,7 0,14'), hues.night, { shade: 0, rim: 2 }) +
    line('0,13 0,18 -6,20') +
    line('0,18 6,20') +
    toon(blob('-4,20! 5,20! 5,29 0,31 -4,29'), hues.pink, { shade: 0, rim: 0 })
  );
}

/** Trunk with collar, the neck at (0, 0). */
export const puppyBody = (): string =>
  toon(blob('-20,0 20,0 26,26 18,44 -18,44 -26,26'), fur, {
    shade: 7,
    rim: 0,
    inside: fill(ellipse(0, 30, 12, 14), '#ffffff'),
  }) +
  toon(box(-20, -3, 40, 10, 5), hues.red, { shade: 3, rim: 2 }) +
  toon(ellipse(0, 9, 6), hues.yellow, { shade: 2, rim: 2 });

export const puppyPaw = (): string =>
  toon(blob('-8,-6 8,-6 9,12 7,18 -7,18 -9,12'), fur, { shade: 4, rim: 0 });

export const puppyTail = (): string =>
  toon(blob('0,4! 10,-12 22,-20 26,-10 16,4 4,10!'), patch, { shade: 4, rim: 2 }) + shine(16, -12, 3, 2);
