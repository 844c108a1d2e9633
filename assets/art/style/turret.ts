import { fill, outline, shine, toon } from './draw';
import { hues, INK } from './palette';
import { blob, box, ellipse, polygon } from './path';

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

/** Weapons on small stands, pointing up around their pivot at (0, 0). */
export const stands = {
  laser: () =>
    toon(polygon('-9,-52 9,-52 14,14 -14,14', 5), hues.white, { shade: 5, rim: 2 }) +
    [-38, -22, -6]
      .map((y, i) => toon(ellipse(0, y, 13 + i * 3, 5), hues.red, { shade: 2, rim: 0 }))
      .join('') +
    toon(ellipse(0, -54, 7), hues.yellow, { shade: 2, rim: 2 }),
  crossbow: () =>
    toon(box(-7, -40, 14, 56, 4), hues.wood, { shade: 4, rim: 2 }) +
    outline('M-40 -14L0 4L40 -14', INK, 6) +
    outline('M-40 -14L0 4L40 -14', hues.white.light, 2.5) +
    toon(blob('-44,-10 -24,-30 0,-36 24,-30 44,-10! 24,-20 0,-25 -24,-20'), hues.leaf, { shade: 3, rim: 3 }) +
    toon(polygon('0,-62 11,-42 0,-47 -11,-42', 2), hues.steel, { shade: 3, rim: 0 }),
  cannon: () =>
    toon(polygon('-17,-44 17,-44 22,16 -22,16', 8), hues.night, { shade: 7, rim: 4 }) +
    toon(box(-23, -54, 46, 15, 6), hues.yellow, { shade: 4, rim: 3 }),
  coil: () =>
    toon(box(-8, -34, 16, 50, 4), hues.steel, { shade: 4, rim: 2 }) +
    [-4, -16, -28].map((y) => toon(box(-18, y, 36, 9, 4), hues.orange, { shade: 3, rim: 2 })).join('') +
    toon(ellipse(0, -44, 15), hues.blue, { shade: 5, rim: 3 }),
  thunder: () =>
    toon(polygon('-20,-30 -10,-56 -4,-30 4,-30 10,-56 20,-30 16,16 -16,16', 4), hues.purple, {
      shade: 6,
      rim: 3,
    }) + toon(polygon('3,-28 -9,-8 -1,-8 -5,8 9,-13 2,-13 6,-28', 1), hues.yellow, { shade: 0, rim: 0 }),
} satisfies Record<string, () => string>;

export type StandName = keyof typeof stands;

export const standBase = (): string =>
  toon(blob('-40,20! -34,-8 -20,-16 20,-16 34,-8 40,20!'), hues.grey, { shade: 7, rim: 4 }) +
  toon(ellipse(0, -2, 10), hues.yellow, { shade: 3, rim: 2 });
