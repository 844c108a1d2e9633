import { readFileSync } from 'node:fs';
import { type AtlasPage, packPages } from './atlas';
import type { BuildCache } from './BuildCache';
import { composePage } from './composePage';
import { hash } from './hash';
import type { Output } from './Output';
import { type Picture, renderPicture } from './renderPicture';
import { readModule, sourceFiles } from './sources';

export interface PictureSource {
  path: string;
  svg: string;
}

/** Draws all pictures into atlas pages; those of the first scene get pages of their own. */
export async function addPictures(output: Output, cache: BuildCache, first: Set<string>): Promise<void> {
  const sources = await readSources(output);
  const drawn = await Promise.all(
    sources.map((source) => output.attempt(`Picture "${source.path}"`, () => renderPicture(source, cache))),
  );
  const pictures = drawn.filter((picture) => picture !== null);
  const alone = pictures.filter((picture) => picture.alone);
  const packed = pictures.filter((picture) => !picture.alone);
  const pages = [
    ...alone.map((picture) => ({
      width: picture.width,
      height: picture.height,
      places: [{ picture, x: 0, y: 0 }],
    })),
    ...packPages(packed.filter(({ path }) => first.has(path))),
    ...packPages(packed.filter(({ path }) => !first.has(path))),
  ];
  await Promise.all(pages.map((page) => addPage(output, cache, page)));
}

async function readSources(output: Output): Promise<PictureSource[]> {
  const drawn = sourceFiles('assets/art', /\.svg$/).map(({ file, path }) => ({
    path,
    svg: readFileSync(file, 'utf8'),
  }));
  const modules = sourceFiles('assets/art', /\.svg\.tsx?$/);
  const generated = await Promise.all(
    modules.map(({ file }) => output.attempt(file, () => readModule<Record<string, string>>(file))),
  );
  return [
    ...drawn,
    ...generated.flatMap((module) => Object.entries(module ?? {}).map(([path, svg]) => ({ path, svg }))),
  ].sort((a, b) => (a.path < b.path ? -1 : 1));
}

async function addPage(output: Output, cache: BuildCache, page: AtlasPage): Promise<void> {
  const key = hash(JSON.stringify(page.places.map(({ picture, x, y }) => [picture.key, x, y])));
  const image = await cache.get(`page-${key}`, () => composePage(page));
  const file = output.file(page.places[0]!.picture.path, 'webp', image);
  for (const { picture, x, y } of page.places) output.add(picture.path, entry(picture, file, x, y));
}

/** The drawn pixels' place in the page, and in the whole picture in design pixels from its lower left. */
function entry({ width, height, size, trim, border }: Picture, file: string, x: number, y: number) {
  return {
    type: 'SpriteFrame' as const,
    file,
    rect: [x, y, width, height] as [number, number, number, number],
    size,
    ...(trim && { trim }),
    ...(border && { border }),
  };
}
