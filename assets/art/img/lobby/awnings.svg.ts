import { clip, createPicture, fillPath, fillWithGradient, place, strokePath } from '../../style/draw';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box } from '../../style/path';

/** Width and length of an awning stripe. */
const STRIPE_SIZE = [75, 452] as const;

function drawStripe(x: number, { base, dark }: Hue): string {
  const [width, length] = STRIPE_SIZE;
  const round = width / 2;
  const end = length - round;
  const shape = `M${x} -8H${x + width}V${end}A${round} ${round} 0 0 1 ${x} ${end}Z`;
  const shade = fillWithGradient(
    box(x, end - 60, width, 60),
    [0, end - 60, 0, end],
    [
      [0, dark, 0],
      [1, dark, 0.9],
    ],
  );
  return (
    place(0, 8, 1, () => fillPath(shape, INK_COLOR, 0.28)) +
    clip(shape, fillPath(shape, base) + shade + fillPath(box(x, end, width, 4), dark)) +
    strokePath(shape)
  );
}

const createAwningPicture = (...stripeHues: readonly [Hue, Hue]): string =>
  createPicture(
    2 * STRIPE_SIZE[0],
    STRIPE_SIZE[1] + 8,
    stripeHues.map((hue, i) => drawStripe(i * STRIPE_SIZE[0], hue)).join(''),
  );

/**
 * Striped cloths that hang down from the top of a page: the shop awning and the challenge tent. Each picture consists
 * of two stripes and is tiled horizontally.
 */
export default {
  'img/lobby/awning': createAwningPicture(hues.red, hues.cream),
  'img/lobby/tent': createAwningPicture(
    { light: '#8f6ee6', base: '#7550cf', dark: '#5433a4' },
    { light: '#7a59cc', base: '#6240b8', dark: '#452a8c' },
  ),
};
