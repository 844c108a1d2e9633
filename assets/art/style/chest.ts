import { clip, fill, glow, outline, place, shine, toon } from './draw';
import { sparkle } from './money';
import { type Hue, hues, INK } from './palette';
import { blob, box, ellipse, polygon } from './path';

export interface ChestLook {
  body: Hue;
  trim: Hue;
  open?: boolean;
  /** Drawn on the lock plate's place. */
  sign?: string;
  /** Drawn behind the chest: horns, wings. */
  behind?: string;
}

const planks = (hue: Hue, y: number, height: number): string =>
  [-14, 14].map((x) => fill(box(x - 1.5, y, 3, height), hue.dark)).join('');

/** Treasure chest around (0, 0), about 92 wide, seen from the front. */
export function chest({ body, trim, open = false, sign, behind = '' }: ChestLook): string {
  const base = box(-40, -4, 80, 44, 9);
  const corner = (x: number): string => toon(box(x, -4, 16, 44, 5), trim, { shade: 4, rim: 3 });
  const front =
    toon(base, body, { shade: 9, rim: 0, inside: planks(body, -4, 50) }) + corner(-42) + corner(26);
  const plate =
    sign ??
    toon(box(-12, -14, 24, 27, 7), trim, { shade: 5 }) +
      fill(ellipse(0, -3, 4.2), INK) +
      fill(polygon('-2.6,-3 2.6,-3 4,7 -4,7', 1), INK);
  if (!open) {
    const lid = blob('-38,-4! -38,-26 -28,-39 0,-42 28,-39 38,-26 38,-4!');
    const band = (): string =>
      toon(blob('-43,-4! -43,-24 -38,-36 -28,-41 -21,-38! -25,-22 -26,-4!', 0.34), trim, {
        shade: 4,
        rim: 3,
      });
    return (
      behind +
      front +
      toon(lid, body, { shade: 7, rim: 5, inside: planks(body, -50, 50) }) +
      place(0, 0, 1, band) +
      place(0, 0, 1, band, 0, true) +
      plate +
      shine(-5, -33, 9, 2.6, 0)
    );
  }
  const lid = blob('-40,-14! -46,-40 -30,-50 30,-50 46,-40 40,-14!');
  return (
    behind +
    toon(lid, body, { shade: 0, rim: 5 }) +
    fill(blob('-33,-14! -37,-36 -26,-42 26,-42 37,-36 33,-14!'), INK) +
    glow(0, -16, 42, [
      [0, '#fffbe0', 1],
      [0.45, hues.yellow.base, 0.85],
      [1, hues.yellow.base, 0],
    ]) +
    clip(
      box(-38, -60, 76, 60),
      [-24, -8, 8, 24]
        .map((x, i) => toon(ellipse(x, -4 - (i % 2) * 4, 12, 11), hues.yellow, { shade: 4 }))
        .join(''),
    ) +
    front +
    `<g transform="translate(0 12)">${plate}</g>` +
    sparkle(-18, -30, 9) +
    sparkle(16, -36, 12) +
    outline('M-40 -4L40 -4')
  );
}

export const chests = {
  wood: { body: hues.wood, trim: hues.steel },
  gold: { body: hues.red, trim: hues.yellow },
  blue: { body: hues.blue, trim: hues.yellow },
  purple: { body: hues.purple, trim: hues.yellow },
} satisfies Record<string, ChestLook>;
