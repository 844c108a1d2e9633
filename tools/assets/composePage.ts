/*
 * Draws an atlas page in memory as raw RGBA bytes, four per pixel, and hands it to sharp for
 * encoding. Each picture is unpacked and copied row by row, with its outermost pixels repeated
 * around it as padding.
 */
import { inflateSync } from 'node:zlib';
import sharp, { type Sharp } from 'sharp';
import { type AtlasPage, EDGE_PADDING_PIXELS } from './atlas';
import type { Picture } from './renderPicture';

/** Draws all pictures of an atlas page into one image. */
export function composePage({ width, height, placements }: AtlasPage): Sharp {
  const page = new Uint8Array(width * height * 4);
  for (const { picture, x, y } of placements) pastePicture(page, width, height, picture, x, y);
  return sharp(page, { raw: { width, height, channels: 4 } });
}

function pastePicture(
  page: Uint8Array,
  pageWidth: number,
  pageHeight: number,
  picture: Picture,
  x: number,
  y: number,
): void {
  const { width, height } = picture;
  const pixels = inflateSync(picture.pixels);
  const clamp = (value: number, limit: number) => Math.min(Math.max(value, 0), limit - 1);
  // Rows outside the picture repeat its nearest edge row: with a height of 10, rows -4 to -1 copy
  // row 0, and rows 10 to 13 copy row 9.
  for (let row = -EDGE_PADDING_PIXELS; row < height + EDGE_PADDING_PIXELS; row++) {
    if (y + row < 0 || y + row >= pageHeight) continue;
    const from = clamp(row, height) * width * 4;
    const to = ((y + row) * pageWidth + x) * 4;
    page.set(pixels.subarray(from, from + width * 4), to);
    for (let i = 1; i <= EDGE_PADDING_PIXELS; i++) {
      // Without this check, padding left of x = 0 would land at the end of the previous page row.
      if (x - i >= 0) page.set(pixels.subarray(from, from + 4), to - i * 4);
      if (x + width - 1 + i < pageWidth) {
        page.set(pixels.subarray(from + (width - 1) * 4, from + width * 4), to + (width - 1 + i) * 4);
      }
    }
  }
}
