import { clip, fill, gradient, outline, picture, toon } from './draw';
import { type Hue, INK } from './palette';
import { box, polygon } from './path';

/** The raised slab every button and title stands on: gloss above, a thick lower lip, a glint in the corner. */
export function slab(width: number, height: number, hue: Hue, radius = 22, lip = 9): string {
  const whole = box(2, 2, width - 4, height - 4, radius);
  const face = box(2, 2, width - 4, height - 4 - lip, radius);
  return (
    fill(whole, hue.dark) +
    clip(
      face,
      gradient(
        face,
        [0, 0, 0, height - lip],
        [
          [0, hue.light],
          [0.12, hue.base],
          [1, hue.base],
        ],
      ) +
        fill(box(9, 8, width - 18, (height - lip) * 0.4, radius * 0.7), hue.light, 0.5) +
        fill(box(14, 11, 16, 6, 3), '#ffffff', 0.95) +
        fill(box(34, 11, 6, 6, 3), '#ffffff', 0.95),
    ) +
    outline(whole)
  );
}

/** Square tile for goods, in the colour of a rarity: `framed` has a bright border around a deep middle. */
export function tile(size: number, hue: Hue, framed: boolean): string {
  const whole = box(3, 3, size - 6, size - 6, 20);
  if (!framed) {
    const rays = Array.from({ length: 6 }, (_, i) => {
      const a = (i * 60 + 12) * (Math.PI / 180);
      const b = (i * 60 + 40) * (Math.PI / 180);
      const c = size / 2;
      return fill(
        polygon([
          [c, c],
          [c + Math.cos(a) * size, c + Math.sin(a) * size],
          [c + Math.cos(b) * size, c + Math.sin(b) * size],
        ]),
        hue.light,
        0.3,
      );
    }).join('');
    return toon(whole, hue, { shade: 8, rim: 5, inside: rays });
  }
  const middle = box(13, 13, size - 26, size - 28, 13);
  return (
    toon(whole, hue, { shade: 8, rim: 4 }) +
    gradient(
      middle,
      [0, 0, 0, size],
      [
        [0, hue.dark],
        [1, hue.base],
      ],
    ) +
    fill(middle, INK, 0.16) +
    outline(middle, hue.dark, 2.5)
  );
}

export function button(hue: Hue): string {
  return picture(92, 76, slab(92, 76, hue, 20, 8), { border: { left: 44, right: 26, top: 38, bottom: 26 } });
}

/** A long bar's filling, glossy along its upper half. */
export function barFill(hue: Hue): string {
  const d = box(0, 0, 40, 24, 12);
  return picture(
    40,
    24,
    clip(d, fill(d, hue.base) + fill(box(0, 16, 40, 8), hue.dark) + fill(box(7, 4, 26, 6, 3), hue.light)),
    { border: { left: 14, right: 14, top: 11, bottom: 11 } },
  );
}

/** Plain raised block around (0, 0): walls, crates, cells. */
export const block = (hue: Hue, width: number, height: number, radius: number, inside = ''): string =>
  toon(box(-width / 2 + 3, -height / 2 + 3, width - 6, height - 6, radius), hue, {
    shade: 7,
    rim: 4,
    inside,
  });
