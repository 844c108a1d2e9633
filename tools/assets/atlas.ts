import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Picture } from './renderPicture';
import { byFolder } from './sources';

const PAGE = 2048;
/** Each picture's edge pixels are repeated this far: no neighbour shines through, even at a quarter of the size. */
export const BLEED = 4;

export interface AtlasPage {
  width: number;
  height: number;
  places: { picture: Picture; x: number; y: number }[];
}

/** Pictures that are shown together stand in one folder: a page takes whole folders for as long as they fit. */
export function packPages(pictures: Picture[]): AtlasPage[] {
  const pages: AtlasPage[] = [];
  let gathered: Picture[] = [];
  let packed: AtlasPage[] = [];
  for (const folder of byFolder(pictures).values()) {
    const together = pack([...gathered, ...folder]);
    if (gathered.length > 0 && together.length > 1) {
      pages.push(...packed);
      gathered = folder;
      packed = pack(folder);
    } else {
      gathered = [...gathered, ...folder];
      packed = together;
    }
  }
  return [...pages, ...packed];
}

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
  if (Math.max(width, height) > PAGE) {
    throw new Error(`Picture "${picture.path}" is too large for an atlas: give it data-pack="alone"`);
  }
  return { picture, x: 0, y: 0, width, height };
}
