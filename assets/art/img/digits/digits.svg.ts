import {
  createPicture,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { glyphOutlines } from '../../style/letters';
import { hues, INK_COLOR } from '../../style/palette';
import { polygon } from '../../style/path';

const glyphFileNames: Record<string, string> = {
  '+': 'plus',
  '-': 'minus',
  '%': 'percent',
  '.': 'dot',
  ',': 'comma',
  '/': 'slash',
  K: 'k',
  M: 'm',
  B: 'b',
};

const DIGIT_PICTURE_WIDTH = 28;
const DIGIT_PICTURE_HEIGHT = 36;
/** Scale and vertical offset of the characters that extend below the baseline. */
const punctuationPlacements: Record<string, readonly [number, number]> = {
  '/': [0.29, -2],
  ',': [0.35, -7],
};
/** Maximum width of a character. Wider characters are squeezed. */
const MAX_CHARACTER_WIDTH = DIGIT_PICTURE_WIDTH - 5;

interface DigitStyle {
  top: string;
  bottom: string;
  line: string;
  /** Width of the stroke that thickens the character and its dark outline. */
  weight: number;
}

const digitStylesByImagePrefix: Record<string, DigitStyle> = {
  '': { top: hues.white.light, bottom: hues.white.light, line: INK_COLOR, weight: 3 },
  // Damage numbers are yellow and orange, so that they can't be mistaken for a dragon's remaining hit points.
  hit_: { top: '#fffbd0', bottom: '#ffd84a', line: '#7a3410', weight: 3 },
  crit_: { top: '#ffe45c', bottom: '#ff5a1f', line: '#6b0f1f', weight: 5 },
};

function drawGlyph(character: string, { top, bottom, line, weight }: DigitStyle): string {
  const [advance, d] = glyphOutlines[character];
  const [scaleY, offsetY] = punctuationPlacements[character] ?? [0.37, 0];
  const scaleX = Math.min(scaleY, MAX_CHARACTER_WIDTH / (advance - 8));
  const getTransform = (dy: number): string =>
    `translate(${DIGIT_PICTURE_WIDTH / 2 - (advance / 2) * scaleX} ${DIGIT_PICTURE_HEIGHT / 2 - 51 * scaleY + offsetY + dy}) scale(${scaleX} ${scaleY})`;
  const ink = strokePath(d, line, 12 + weight);
  const body =
    top === bottom
      ? fillPath(d, top) + strokePath(d, top, weight)
      : fillWithGradient(
          d,
          [0, 12, 0, 92],
          [
            [0, top],
            [1, bottom],
          ],
        );
  return `<g transform="${getTransform(0.8)}">${ink}</g><g transform="${getTransform(0)}">${ink}${body}</g>`;
}

/** Draws the starburst in front of the damage number of a critical hit. */
function drawStarburst(): string {
  const rays = Array.from({ length: 16 }, (_, i): [number, number] => {
    const radius = i % 2 ? 8 : 14;
    const turn = (i * Math.PI) / 8;
    return [
      DIGIT_PICTURE_WIDTH / 2 + radius * Math.sin(turn),
      DIGIT_PICTURE_HEIGHT / 2 - radius * Math.cos(turn),
    ];
  });
  return withPenWidth(2.5, () =>
    drawShadedShape(polygon(rays, 1), hues.yellow, { shadeWidth: 2, highlightWidth: 1 }),
  );
}

/**
 * Pictures of digits and other characters, for numbers that change quickly. Labels place them side by side, so that the
 * outlines overlap.
 */
export default {
  ...Object.fromEntries(
    Object.entries(digitStylesByImagePrefix).flatMap(([set, style]) =>
      [...'0123456789x', ...Object.keys(glyphFileNames)].map((character) => [
        `img/digits/${set}${glyphFileNames[character] ?? character}`,
        createPicture(DIGIT_PICTURE_WIDTH, DIGIT_PICTURE_HEIGHT, drawGlyph(character, style)),
      ]),
    ),
  ),
  'img/digits/crit_crit': createPicture(DIGIT_PICTURE_WIDTH, DIGIT_PICTURE_HEIGHT, drawStarburst()),
};
