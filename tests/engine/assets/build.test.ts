import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { inflateSync } from 'node:zlib';
import sharp from 'sharp';
import { afterAll, expect, test } from 'vitest';
import { EDGE_PADDING_PIXELS, packIntoAtlasPages } from '../../../tools/assets/atlas';
import { BuildCache } from '../../../tools/assets/BuildCache';
import { composePage } from '../../../tools/assets/composePage';
import { type Picture, renderPicture } from '../../../tools/assets/renderPicture';

const folder = mkdtempSync(join(tmpdir(), 'pictures-'));
const cache = new BuildCache(folder);
afterAll(() => rmSync(folder, { recursive: true }));

const createSvg = (attributes: string, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" ${attributes}>${body}</svg>`;
const greenSquare = '<rect x="10" y="2" width="10" height="10" fill="#00ff00"/>';

test('a picture is trimmed to its visible part, unless it has borders for slicing', async () => {
  const trimmed = await renderPicture({ path: 'img/a', svg: createSvg('', greenSquare) }, cache);
  expect(trimmed).toMatchObject({ width: 15, height: 15, size: [40, 20], trim: [10, 8, 10, 10] });
  const sliced = await renderPicture(
    { path: 'img/b', svg: createSvg('data-border="4 5 6 7"', greenSquare) },
    cache,
  );
  expect(sliced).toMatchObject({ width: 60, height: 30, border: [4, 5, 6, 7] });
  expect(sliced.trim).toBeUndefined();
});

test('an image file takes over the size and the borders of the drawing that it replaces', async () => {
  const image = await sharp({ create: { width: 200, height: 300, channels: 4, background: '#ff000080' } })
    .png()
    .toBuffer();
  const svg = createSvg('data-border="4 5 6 7"', greenSquare);
  const replacement = await renderPicture({ path: 'img/c', svg, image }, cache);
  expect(replacement).toMatchObject({ width: 60, height: 30, size: [40, 20], border: [4, 5, 6, 7] });
  expect([...inflateSync(replacement.pixels).subarray(0, 4)]).toEqual([255, 0, 0, 128]);
  const newPicture = await renderPicture({ path: 'img/d', image }, cache);
  expect(newPicture).toMatchObject({ width: 200, height: 300, size: [200, 300] });
});

test('an atlas page contains each picture at its position, with its edges extended', async () => {
  const pictures = await Promise.all(
    ['#ff0000', '#0000ff'].map((color, i) =>
      renderPicture(
        { path: `img/${i}`, svg: createSvg('', `<rect width="40" height="20" fill="${color}"/>`) },
        cache,
      ),
    ),
  );
  const [page] = packIntoAtlasPages(pictures);
  const pixels = await composePage(page!).toBuffer();
  for (const { picture, x, y } of page!.placements) {
    const isRed = picture.path === 'img/0';
    for (const [px, py] of [
      [x, y],
      [x + 59, y + 29],
      [x - EDGE_PADDING_PIXELS, y - EDGE_PADDING_PIXELS],
      [x + 59 + EDGE_PADDING_PIXELS, y + 29 + EDGE_PADDING_PIXELS],
    ] as const) {
      const pixelIndex = (py * page!.width + px) * 4;
      expect(pixels[pixelIndex] > pixels[pixelIndex + 2]).toBe(isRed);
    }
  }
});

test("an atlas page only contains pictures of one folder, so that a view doesn't load unrelated ones", () => {
  const createPictures = (name: string, count: number) =>
    Array.from({ length: count }, (_, i) => ({ path: `${name}/${i}`, width: 500, height: 500 }) as Picture);
  const pages = packIntoAtlasPages([
    ...createPictures('a', 2),
    ...createPictures('b', 1),
    ...createPictures('c', 6),
  ]);
  const folders = pages.map(({ placements }) =>
    [...new Set(placements.map(({ picture }) => picture.path[0]))].join(''),
  );
  expect(folders).toEqual(['a', 'b', 'c', 'c']);
});
