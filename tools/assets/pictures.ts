/*
 * Reads the SVG sources, draws them, arranges them on pages and registers each picture with its
 * page file and its rectangle there. Sources are either .svg files or modules that export several
 * pictures by path. Drawing a picture and encoding a page both go through caches, so unchanged
 * work isn't repeated.
 */
import { readFileSync } from 'node:fs';
import { dirname } from 'node:path/posix';
import { type AtlasPage, packPages } from './atlas';
import type { BuildCache } from './BuildCache';
import { composePage } from './composePage';
import { hash } from './hash';
import type { Output } from './Output';
import type { PageFormat } from './pageFormats';
import { type Picture, renderPicture } from './renderPicture';
import { attempt, readModule, sourceFiles } from './sources';

export interface PictureSource {
  path: string;
  svg: string;
}

/** How finished pages are written, and where they are kept between builds. */
export interface PageStore {
  format: PageFormat;
  cache: BuildCache;
}

/** Draws all pictures into atlas pages; those of the first scene get pages of their own. */
export async function addPictures(
  output: Output,
  cache: BuildCache,
  store: PageStore,
  isFirst: (path: string) => boolean,
): Promise<void> {
  const sources = await readSources(output);
  const drawn = await Promise.all(
    sources.map((source) =>
      attempt(output.problems, `Picture "${source.path}"`, () => renderPicture(source, cache)),
    ),
  );
  // Null entries have nothing to place, so they are dropped and the remaining pictures still get
  // their pages.
  const pictures = drawn.filter((picture) => picture !== null);
  // Splitting before packing keeps pictures of the first scene from sharing a page with others,
  // which would have to be downloaded along with them.
  const addPages = (first: boolean) =>
    pages(pictures.filter(({ path }) => isFirst(path) === first)).map((page) =>
      addPage(output, page, store, first),
    );
  await Promise.all([...addPages(true), ...addPages(false)]);
}

/**
 * A picture marked `alone` fills its page: the spread supplies the page's width and height, and it
 * sits at 0, 0 without room for padding.
 */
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
  // Sorting by path gives the same order whichever kind of source a picture comes from, so the
  // order in which files are found doesn't affect the pages.
  return [
    ...drawn,
    ...generated.flatMap((module) => Object.entries(module ?? {}).map(([path, svg]) => ({ path, svg }))),
  ].sort((a, b) => (a.path < b.path ? -1 : 1));
}

async function addPage(
  output: Output,
  page: AtlasPage,
  { format, cache }: PageStore,
  isFirst: boolean,
): Promise<void> {
  // The key covers each picture's own key and position, so moving one picture by a pixel encodes
  // the page again. `isFirst` is included because the format receives it and may encode such pages
  // differently.
  const key = hash(JSON.stringify([page.places.map(({ picture, x, y }) => [picture.key, x, y]), isFirst]));
  // Checking the first place is enough, since `pages` never puts such a picture together with
  // others.
  const isAlone = !!page.places[0]?.picture.alone;
  const { extension, content } = await cache.get(key, () =>
    format.encode(composePage(page), { isFirst, isAlone }),
  );
  // A shared page is named after the folder of its alphabetically first picture: `img/a/x` and
  // `img/a/y` give `img/a`. A page with one picture takes that picture's path.
  const [name] = page.places.map(({ picture }) => picture.path).sort();
  const file = output.file(page.places.length > 1 ? dirname(name!) : name!, extension, content);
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
