import { clip, fill, gradient, outline, picture, place } from '../../style/draw';
import { type Hue, hues } from '../../style/palette';
import { box, polygon, star } from '../../style/path';

const SIDE = 180;
const HALF = SIDE / 2;

const diamond = (x: number, y: number): string =>
  polygon([
    [x, y - HALF],
    [x + HALF, y],
    [x, y + HALF],
    [x - HALF, y],
  ]);

/** Width and length of an awning's stripe. */
const STRIPE = [75, 352] as const;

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
    place(0, 8, 1, () => fill(shape, '#2b1a40', 0.28)) +
    clip(shape, fill(shape, base) + shade + fill(box(x, end, width, 4), dark)) +
    outline(shape)
  );
}

const awning = (...cloths: readonly [Hue, Hue]): string =>
  picture(2 * STRIPE[0], STRIPE[1] + 8, cloths.map((hue, i) => stripe(i * STRIPE[0], hue)).join(''));

/** Large checks with a star in each: pages give them their colour. */
export default {
  'img/lobby/awning': awning(hues.red, hues.cream),
  'img/lobby/tent': awning(
    { light: '#8f6ee6', base: '#7550cf', dark: '#5433a4' },
    { light: '#7a59cc', base: '#6240b8', dark: '#452a8c' },
  ),
  'img/lobby/ground': picture(
    SIDE,
    SIDE,
    fill(`M0 0H${SIDE}V${SIDE}H0Z`, '#ffffff') +
      fill(diamond(HALF, HALF), '#ebe9f4') +
      [
        [HALF, HALF, '#ffffff'],
        [0, 0, '#ebe9f4'],
        [SIDE, 0, '#ebe9f4'],
        [0, SIDE, '#ebe9f4'],
        [SIDE, SIDE, '#ebe9f4'],
      ]
        .map(([x, y, colour]) =>
          place(x as number, y as number, 1, () => fill(star(0, 0, 26, 13, 5, -90, 5), colour as string)),
        )
        .join(''),
  ),
};
