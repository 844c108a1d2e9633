import { fill, outline, shine, toon } from './draw';
import { hues, INK } from './palette';
import { blob, box, ellipse } from './path';

/** Base of the automatic gun, standing on (0, 0), about 110 wide. */
export const turretBase = (): string =>
  toon(blob('-52,0! -48,-22 -30,-34 30,-34 48,-22 52,0!'), hues.night, { shade: 9, rim: 4 }) +
  toon(box(-34, -48, 68, 20, 8), hues.grey, { shade: 5, rim: 3 }) +
  [-30, 0, 30].map((x) => fill(ellipse(x, -14, 5), hues.yellow.base)).join('');

/** The gun itself, pointing up, its pivot at (0, 0). */
export const turretGun = (): string =>
  [-15, 15].map((x) => toon(box(x - 8, -84, 16, 62, 5), hues.steel, { shade: 5, rim: 3 })).join('') +
  [-15, 15].map((x) => toon(box(x - 11, -92, 22, 14, 5), hues.orange, { shade: 4, rim: 2 })).join('') +
  toon(blob('-36,-20 -30,-36 30,-36 36,-20 34,18 20,30 -20,30 -34,18'), hues.blue, { shade: 9, rim: 4 }) +
  toon(ellipse(0, -4, 15), hues.ice, { shade: 4, rim: 2 }) +
  outline(ellipse(0, -4, 7), INK, 3) +
  shine(-22, -22, 8, 4);
