import { createPicture, fillPath, place } from '../../style/draw';
import { polygon, star } from '../../style/path';

const TILE_SIZE = 180;
const HALF_TILE_SIZE = TILE_SIZE / 2;

const getDiamondOutline = (x: number, y: number): string =>
  polygon([
    [x, y - HALF_TILE_SIZE],
    [x + HALF_TILE_SIZE, y],
    [x, y + HALF_TILE_SIZE],
    [x - HALF_TILE_SIZE, y],
  ]);

/**
 * Diamond pattern behind the lobby's pages, with a star in each diamond. It is nearly white, so that each page can tint
 * it.
 */
export default {
  'img/lobby/ground': createPicture(
    TILE_SIZE,
    TILE_SIZE,
    fillPath(`M0 0H${TILE_SIZE}V${TILE_SIZE}H0Z`, '#ffffff') +
      fillPath(getDiamondOutline(HALF_TILE_SIZE, HALF_TILE_SIZE), '#ebe9f4') +
      [
        [HALF_TILE_SIZE, HALF_TILE_SIZE, '#ffffff'],
        [0, 0, '#ebe9f4'],
        [TILE_SIZE, 0, '#ebe9f4'],
        [0, TILE_SIZE, '#ebe9f4'],
        [TILE_SIZE, TILE_SIZE, '#ebe9f4'],
      ]
        .map(([x, y, color]) =>
          place(x as number, y as number, 1, () => fillPath(star(0, 0, 26, 13, 5, -90, 5), color as string)),
        )
        .join(''),
  ),
};
