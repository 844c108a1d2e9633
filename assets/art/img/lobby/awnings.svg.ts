import { clip, fill, gradient, outline, picture, place } from '../../style/draw';
import { type Hue, hues, INK } from '../../style/palette';
import { box } from '../../style/path';

/** Width and length of a stripe. */
const STRIPE = [75, 452] as const;

function stripe(x: number, { base, dark }: Hue): string {
  const [width, length] = STRIPE;
  const round = width / 2;
  const end = length - round;
  const shape = `M${x} -8H${x + width}V${end}A${round} ${round} 0 0 1 ${x} ${end}Z`;
  const shade = gradient(
    box(x, end - 60, width, 60),
    [0, end - 60, 0, end],
    [
      [0, dark, 0],
      [1, dark, 0.9],
    ],
  );
  return (
    place(0, 8, 1, () => fill(shape, INK, 0.28)) +
    clip(shape, fill(shape, base) + shade + fill(box(x, end, width, 4), dark)) +
    outline(shape)
  );
}

const awning = (...cloths: readonly [Hue, Hue]): string =>
  picture(2 * STRIPE[0], STRIPE[1] + 8, cloths.map((hue, i) => stripe(i * STRIPE[0], hue)).join(''));

/** Two stripes each, to be repeated across the top of a page: the shop's, and the tent of the challenges. */
export default {
  'img/lobby/awning': awning(hues.red, hues.cream),
  'img/lobby/tent': awning(
    { light: '#8f6ee6', base: '#7550cf', dark: '#5433a4' },
    { light: '#7a59cc', base: '#6240b8', dark: '#452a8c' },
  ),
};
