import { clip, fill, outline, place, shine, toon } from './draw';
import { sparkle } from './money';
import { type Hue, hues, INK } from './palette';
import { blob, box, ellipse, type Points, polygon } from './path';
import { type Sign, signs } from './signs';

const cuts = {
  hexagon: '0,-44 37,-23 37,22 0,43 -37,22 -37,-23',
  oval: '-15,-42 15,-42 36,-18 36,18 15,42 -15,42 -36,18 -36,-18',
  square: '-26,-40 26,-40 40,-26 40,26 26,40 -26,40 -40,26 -40,-26',
  kite: '0,-44 30,-28 40,2 22,34 0,44 -22,34 -40,2 -30,-28',
} satisfies Record<string, string>;

export type Cut = keyof typeof cuts;

/** A cut stone around (0, 0) with a sign in its table. */
export function gem(cut: Cut, hue: Hue, sign: Sign): string {
  const rim = cuts[cut].split(' ').map((point) => point.split(',').map(Number) as [number, number]);
  const table = rim.map(([x, y]) => [x * 0.68, y * 0.68] as const);
  const whole = polygon(rim as Points, 4);
  const facets = rim
    .map(([x, y], i) => {
      const next = (i + 1) % rim.length;
      const [nx, ny] = rim[next];
      // Lit from the upper left.
      const light = -(x + nx + (y + ny) * 1.4) / 150;
      const colour = light > 0.25 ? hue.light : light < -0.25 ? hue.dark : hue.base;
      return fill(polygon([[x, y], [nx, ny], table[next], table[i]]), colour);
    })
    .join('');
  return (
    clip(whole, fill(whole, hue.base) + facets) +
    outline(polygon(table as Points), hue.dark, 2) +
    outline(whole) +
    place(0, 0, 0.86, signs[sign]) +
    sparkle(-21, -25, 9)
  );
}

export const hen = (): string =>
  toon(blob('-34,-10! -48,-20 -44,2 -30,8'), hues.white, { shade: 4 }) +
  toon(blob('-38,4 -20,-8 4,-10 6,-32 24,-38 34,-22 32,8 18,32 -18,34 -36,20'), hues.white, {
    shade: 9,
    rim: 0,
  }) +
  toon(blob('-16,4 4,0 10,10 -4,22 -22,18'), hues.white, { shade: 5, rim: 0 }) +
  toon(blob('10,-34! 10,-46 18,-42 24,-49 28,-41 34,-40 30,-30!'), hues.red, { shade: 3, rim: 2 }) +
  toon(polygon('33,-24 47,-17 33,-11', 2), hues.orange, { shade: 3, rim: 2 }) +
  toon(ellipse(33, -6, 4.5, 7), hues.red, { shade: 2, rim: 0 }) +
  fill(ellipse(24, -22, 4, 5), INK) +
  fill(ellipse(22.8, -24, 1.6), '#ffffff') +
  outline('M-8 35L-8 44L-2 44M10 33L10 44L16 44', hues.orange.dark, 4);

export const backpack = (): string =>
  outline('M-10 -34C-10 -48 10 -48 10 -34', INK, 11) +
  outline('M-10 -34C-10 -48 10 -48 10 -34', hues.leather.base, 4) +
  toon(box(-42, 2, 16, 32, 6), hues.leaf, { shade: 4, rim: 2 }) +
  toon(box(26, 2, 16, 32, 6), hues.leaf, { shade: 4, rim: 2 }) +
  toon(blob('-32,40! -34,-10 -24,-34 0,-38 24,-34 34,-10 32,40!'), hues.green, { shade: 9, rim: 4 }) +
  toon(box(-22, 8, 44, 26, 7), hues.green, { shade: 5, rim: 3 }) +
  toon(blob('-32,-8! -26,-34 0,-38 26,-34 32,-8! 0,0'), hues.leaf, { shade: 5, rim: 3 }) +
  toon(box(-6, -9, 12, 16, 3), hues.yellow, { shade: 3, rim: 2 }) +
  shine(-20, -22, 7, 3, -40);
