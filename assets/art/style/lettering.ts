import { clip, fillPath, fillWithGradient, place, strokePath } from './draw';
import { glyphOutlines } from './letters';
import { type Hue, INK_COLOR } from './palette';
import { box, translatePath } from './path';

interface PlacedLetter {
  letter: string;
  x: number;
  y: number;
  size: number;
  angle: number;
}

/**
 * Draws text in the style of the title, centred on (0, 0). The letters are slightly tilted, and have a dark outline, a
 * thick lower edge and a glossy face. `extraThickness` thickens their strokes.
 * All outlines are drawn below all faces, so that letters may overlap.
 */
export function drawLettering(text: string, height: number, hue: Hue, extraThickness = 5, gap = 4): string {
  const placed: PlacedLetter[] = [];
  let x = 0;
  [...text].forEach((letter, i) => {
    if (letter === ' ') {
      x += height * 0.32;
      return;
    }
    const glyph = glyphOutlines[letter];
    if (!glyph) throw new Error(`assets/art/style/letters.ts has no outline for the letter "${letter}"`);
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
        const [advance, d] = glyphOutlines[letter];
        return place(at - x / 2, y, size, () => art(translatePath(d, -advance / 2, -50)), angle);
      })
      .join('');
  const face = (d: string): string => {
    const inner = fillWithGradient(
      box(-60, -60, 120, 120),
      [0, -46, 0, 46],
      [
        [0, hue.light],
        [0.42, hue.base],
        [1, hue.dark],
      ],
    );
    // The stroke thickens the letter, but the gradient and the gloss only cover the letter's original outline.
    return (
      strokePath(d, hue.base, extraThickness) +
      clip(d, inner) +
      clip(d, fillPath(box(-60, -60, 120, 47), '#ffffff', 0.35))
    );
  };
  return (
    layer((d) => strokePath(translatePath(d, 0, 7), INK_COLOR, extraThickness + 17)) +
    layer((d) => strokePath(d, INK_COLOR, extraThickness + 17)) +
    layer((d) => strokePath(translatePath(d, 0, 6), hue.dark, extraThickness + 5)) +
    layer((d) => strokePath(d, '#ffffff', extraThickness + 6)) +
    layer(face)
  );
}
