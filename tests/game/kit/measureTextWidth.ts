import type { TextStyle } from '#engine/core/platform';

/** Widths of the characters from the space to "~" in a plain bold font, in thousandths of the font size. */
const LATIN_CHARACTER_WIDTHS_AT_SIZE_1000 = [
  227, 370, 574, 590, 590, 963, 740, 325, 378, 378, 507, 590, 325, 370, 325, 387, 590, 590, 590, 590, 590,
  590, 590, 590, 590, 590, 325, 325, 590, 590, 590, 514, 1007, 641, 681, 656, 714, 615, 585, 717, 757, 330,
  568, 686, 578, 853, 749, 770, 667, 770, 682, 624, 625, 748, 619, 915, 627, 580, 613, 378, 387, 378, 590,
  567, 626, 591, 644, 527, 644, 581, 372, 597, 640, 304, 306, 604, 315, 964, 641, 626, 644, 644, 436, 495,
  421, 637, 576, 863, 562, 574, 511, 378, 296, 378, 590,
];
const HANGUL_PATTERN = /\p{Script=Hangul}/u;

function getCharacterWidthAtSize1000(character: string): number {
  if (HANGUL_PATTERN.test(character)) return 920;
  // Accented letters are as wide as plain ones, and non-breaking spaces are as wide as normal ones.
  const code = character.normalize('NFKD').codePointAt(0)!;
  return LATIN_CHARACTER_WIDTHS_AT_SIZE_1000[code - 32] ?? (code < 0x2000 ? 650 : 1000);
}

/** Measures text as phones draw it, independently of the fonts on this machine. */
export function measureTextWidth(text: string, { fontSize }: TextStyle): number {
  let width = 0;
  for (const character of text) width += getCharacterWidthAtSize1000(character);
  return (width / 1000) * fontSize;
}
