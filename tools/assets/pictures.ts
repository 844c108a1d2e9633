import { readFileSync } from 'node:fs';
import { dirname } from 'node:path/posix';
import { type AtlasPage, packPages } from './atlas';
import type { BuildCache } from './BuildCache';
import { composePage } from './composePage';
import { hash } from './hash';
import type { Output } from './Output';
import { type Picture, renderPicture } from './renderPicture';
import { attempt, readModule, sourceFiles } from './sources';

export interface PictureSource {
  path: string;
  svg: string;
}

/** Of 100; what the player waits for before anything shows is a little lighter. */
const QUALITY = 85;
const FIRST_QUALITY = 76;

/** Draws all pictures into atlas pages; those of the first scene get pages of their own. */
export async function addPictures(
  output: Output,
  cache: BuildCache,
  isFirst: (path: string) => boolean,
): Promise<void> {
  const sources = await readSources(output);
  const drawn = await Promise.all(
    sources.map((source) =>
      attempt(output.problems, `Picture "${source.path}"`, () => renderPicture(source, cache)),
    ),
  );
  const pictures = drawn.filter((picture) => picture !== null);
  const addPages = (first: boolean, quality: number) =>
    pages(pictures.filter(({ path }) => isFirst(path) === first)).map((page) =>
      addPage(output, cache, page, quality),
    );
  await Promise.all([...addPages(true, FIRST_QUALITY), ...addPages(false, QUALITY)]);
}

const pages = (pictures: Picture[]): AtlasPage[] => [
  ...pictures
    .filter(({ alone }) => alone)
    .map((picture) => ({ ...picture, places: [{ picture, x: 0, y: 0 }] })),
  ...packPages(pictures.filter(({ alone }) => !alone)),
];

async function readSources(output: Output): Promise<PictureSource[]> {
  const drawn = sourceFiles('assets/art', /\.svg$/).map(({ file, path }) => ({
    path,
    svg: readFileSync(file, 'utf8'),
  }));
  const modules = sourceFiles('assets/art', /\.svg\.tsx?$/);
  const generated = await Promise.all(
    modules.map(({ file }) => attempt(output.problems, file, () => readModule<Record<string, string>>(file))),
  );
  return [
    ...drawn,
    ...generated.flatMap((module) => Object.entries(module ?? {}).map(([path, svg]) => ({ path, svg }))),
  ].sort((a, b) => (a.path < b.path ? -1 : 1));
}

async function addPage(output: Output, cache: BuildCache, page: AtlasPage, quality: number): Promise<void> {
  const key = hash(
    JSON.stringify(page.places.map(({ picture, x, y }) => [picture.key, x, y])),
    String(quality),
  );
  const image = await cache.get(`page-${key}`, () => composePage(page, quality));
  const [name] = page.places.map(({ picture }) => picture.path).sort();
  const file = output.file(page.places.length > 1 ? dirname(name!) : name!, 'webp', image);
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
