import { fill, picture, place } from '../../style/draw';
import { polygon, star } from '../../style/path';

const SIDE = 180;
const HALF = SIDE / 2;

const diamond = (x: number, y: number): string =>
  polygon([
    [x, y - HALF],
    [x + HALF, y],
    [x, y + HALF],
    [x - HALF, y],
  ]);

/** Large checks with a star in each: pages give them their colour. */
export default {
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
