import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Picture } from './renderPicture';
import { byFolder } from './sources';

/** Small enough that a view which shows a few pictures of a large folder doesn't load the whole. */
const PAGE = 1024;
/** What every device takes; a larger picture than a page stands alone on one. */
const LARGEST = 2048;
/** Each picture's edge pixels are repeated this far: no neighbour shines through, even at a quarter of the size. */
export const BLEED = 4;

export interface AtlasPage {
  width: number;
  height: number;
  places: { picture: Picture; x: number; y: number }[];
}

/** Pictures that are shown together stand in one folder, so no page holds pictures of two. */
export const packPages = (pictures: Picture[]): AtlasPage[] => [...byFolder(pictures).values()].flatMap(pack);

function pack(pictures: Picture[]): AtlasPage[] {
  const packer = new MaxRectsPacker<Place>(PAGE, PAGE, 0, { smart: true, pot: false, square: false });
  packer.addArray(pictures.map(place));
  return packer.bins.map(({ width, height, rects }) => ({
    width,
    height,
    places: rects.map(({ x, y, picture }) => ({ picture, x: x + BLEED, y: y + BLEED })),
  }));
}

interface Place {
  picture: Picture;
  x: number;
  y: number;
  width: number;
  height: number;
}

function place(picture: Picture): Place {
  const width = picture.width + 2 * BLEED;
  const height = picture.height + 2 * BLEED;
  if (Math.max(width, height) > LARGEST) {
    throw new Error(`Picture "${picture.path}" is too large for an atlas: give it data-pack="alone"`);
  }
  return { picture, x: 0, y: 0, width, height };
}
