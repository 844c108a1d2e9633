import { clip, fill, gradient, outline, place } from './draw';
import { letters } from './letters';
import { type Hue, INK } from './palette';
import { box, shift } from './path';

interface Placed {
  letter: string;
  x: number;
  y: number;
  size: number;
  angle: number;
}

/**
 * Words in the title's fat, bouncing letters, centred on (0, 0): dark outline, a thick lower edge, a glossy face.
 * `fat` thickens the strokes. All outlines lie below all faces, so that letters may overlap.
 */
export function lettering(text: string, height: number, hue: Hue, fat = 5, gap = 4): string {
  const placed: Placed[] = [];
  let x = 0;
  [...text].forEach((letter, i) => {
    if (letter === ' ') {
      x += height * 0.32;
      return;
    }
    const glyph = letters[letter];
    if (!glyph) throw new Error(`the letter "${letter}" has no outline in letters.ts`);
    const size = (height / 100) * (i % 2 ? 1 : 1.06);
    placed.push({
      letter,
      x: x + (glyph[0] * size) / 2,
      y: (i % 2 ? 1 : -1) * height * 0.025,
      size,
      angle: (i % 2 ? 1 : -1) * 3.5,
    });
    x += glyph[0] * size + gap;
  });
  const layer = (art: (d: string) => string): string =>
    placed
      .map(({ letter, x: at, y, size, angle }) => {
        const [advance, d] = letters[letter];
        return place(at - x / 2, y, size, () => art(shift(d, -advance / 2, -50)), angle);
      })
      .join('');
  const face = (d: string): string => {
    const inner = gradient(
      box(-60, -60, 120, 120),
      [0, -46, 0, 46],
      [
        [0, hue.light],
        [0.42, hue.base],
        [1, hue.dark],
      ],
    );
    // The stroke fattens the letter, so the gloss may not be clipped to the thin outline.
    return (
      outline(d, hue.base, fat) + clip(d, inner) + clip(d, fill(box(-60, -60, 120, 47), '#ffffff', 0.35))
    );
  };
  return (
    layer((d) => outline(shift(d, 0, 7), INK, fat + 17)) +
    layer((d) => outline(d, INK, fat + 17)) +
    layer((d) => outline(shift(d, 0, 6), hue.dark, fat + 5)) +
    layer((d) => outline(d, '#ffffff', fat + 6)) +
    layer(face)
  );
}
