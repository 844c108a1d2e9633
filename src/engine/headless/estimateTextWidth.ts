import type { TextStyle } from '../core/platform';

/**
 * Matches full-width characters, such as Chinese ones. They are as wide as the font size, and all other characters are
 * half as wide.
 */
const FULL_WIDTH_CHARACTER_PATTERN =
  /[\u1100-\u115f\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\ufe30-\ufe6f\uff00-\uff60\uffe0-\uffe6]/;

export function estimateTextWidth(text: string, { fontSize }: TextStyle): number {
  let width = 0;
  for (const character of text) {
    const isFull = FULL_WIDTH_CHARACTER_PATTERN.test(character) || character.codePointAt(0)! > 0xffff;
    width += isFull ? fontSize : fontSize / 2;
  }
  return width;
}
