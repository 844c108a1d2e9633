import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Picture } from './renderPicture';
import { groupByFolder } from './sources';

/**
 * Maximum width and height of an atlas page in pixels. Pages are small, so that a view that needs a few pictures of a
 * large folder doesn't have to load all of them.
 */
const MAX_ATLAS_PAGE_SIZE = 1024;
/**
 * Maximum width and height in pixels of a picture that is too large for a normal atlas page and gets its own. Every
 * device supports textures of this size.
 */
const MAX_TEXTURE_SIZE = 2048;
/**
 * The edges of each picture are extended by this many pixels in the atlas. Otherwise, neighbouring pictures would show
 * through at the edges when a picture is drawn smaller. Four pixels are enough down to a quarter of the size.
 */
export const EDGE_PADDING_PIXELS = 4;

export interface AtlasPage {
  width: number;
  height: number;
  placements: { picture: Picture; x: number; y: number }[];
}

/**
 * Packs the pictures of each folder into separate atlas pages, because pictures that are displayed together are in the
 * same folder.
 */
export const packIntoAtlasPages = (pictures: Picture[]): AtlasPage[] =>
  [...groupByFolder(pictures).values()].flatMap(packFolderIntoAtlasPages);

function packFolderIntoAtlasPages(pictures: Picture[]): AtlasPage[] {
  const packer = new MaxRectsPacker<PackedRectangle>(MAX_ATLAS_PAGE_SIZE, MAX_ATLAS_PAGE_SIZE, 0, {
    smart: true,
    pot: false,
    square: false,
  });
  packer.addArray(pictures.map(place));
  return packer.bins.map(({ width, height, rects }) => ({
    width,
    height,
    placements: rects.map(({ x, y, picture }) => ({
      picture,
      x: x + EDGE_PADDING_PIXELS,
      y: y + EDGE_PADDING_PIXELS,
    })),
  }));
}

interface PackedRectangle {
  picture: Picture;
  x: number;
  y: number;
  width: number;
  height: number;
}

function place(picture: Picture): PackedRectangle {
  const width = picture.width + 2 * EDGE_PADDING_PIXELS;
  const height = picture.height + 2 * EDGE_PADDING_PIXELS;
  if (Math.max(width, height) > MAX_TEXTURE_SIZE) {
    throw new Error(
      `Picture "${picture.path}" is too large for an atlas page: make it smaller, or add data-pack="alone" to its source`,
    );
  }
  return { picture, x: 0, y: 0, width, height };
}
