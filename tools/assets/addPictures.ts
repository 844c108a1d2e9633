import { readFileSync } from 'node:fs';
import { dirname } from 'node:path/posix';
import type { AssetWriter } from './AssetWriter';
import { type AtlasPage, packIntoAtlasPages } from './atlas';
import type { BuildCache } from './BuildCache';
import { composePage } from './composePage';
import { hash } from './hash';
import type { AtlasFormat } from './pageFormats';
import { type Picture, renderPicture } from './renderPicture';
import { findSourceFiles, importDefault, readOrReportProblem } from './sources';

/** A drawing, an image file, or both. In this case, the image is stretched to the size of the drawing. */
export interface PictureSource {
  path: string;
  svg?: string;
  image?: Uint8Array;
}

/** How atlas pages are encoded, and where the results are cached between builds. */
interface PageEncoding {
  format: AtlasFormat;
  cache: BuildCache;
}

/**
 * Draws all pictures into atlas pages and adds them to the output. The pictures of the title screen get separate pages.
 */
export async function addPictures(
  output: AssetWriter,
  cache: BuildCache,
  encoding: PageEncoding,
  isTitleScreenPicture: (path: string) => boolean,
): Promise<void> {
  const sources = await readPictureSources(output);
  const renderedPictures = await Promise.all(
    sources.map((source) =>
      readOrReportProblem(output.errors, `Picture "${source.path}"`, () => renderPicture(source, cache)),
    ),
  );
  const pictures = renderedPictures.filter((picture) => picture !== null);
  const addPages = (isForTitleScreen: boolean) =>
    createAtlasPages(pictures.filter(({ path }) => isTitleScreenPicture(path) === isForTitleScreen)).map(
      (page) => addAtlasPage(output, page, encoding, isForTitleScreen),
    );
  await Promise.all([...addPages(true), ...addPages(false)]);
}

const createAtlasPages = (pictures: Picture[]): AtlasPage[] => [
  ...pictures
    .filter(({ alone }) => alone)
    .map((picture) => ({ ...picture, placements: [{ picture, x: 0, y: 0 }] })),
  ...packIntoAtlasPages(pictures.filter(({ alone }) => !alone)),
];

/** Reads all pictures. A file replaces the picture that a module draws for the same path. */
async function readPictureSources(output: AssetWriter): Promise<PictureSource[]> {
  const modules = findSourceFiles('assets/art', /\.svg\.tsx?$/);
  const generated = await Promise.all(
    modules.map(({ fullPath }) =>
      readOrReportProblem(output.errors, fullPath, () => importDefault<Record<string, string>>(fullPath)),
    ),
  );
  const sources = new Map<string, PictureSource>();
  for (const [path, svg] of generated.flatMap((module) => Object.entries(module ?? {})))
    sources.set(path, { path, svg });
  for (const { fullPath, path } of findSourceFiles('assets/art', /\.svg$/))
    sources.set(path, { path, svg: readFileSync(fullPath, 'utf8') });
  for (const { fullPath, path } of findSourceFiles('assets/art', /\.(png|jpe?g|webp)$/i))
    sources.set(path, { path, svg: sources.get(path)?.svg, image: readFileSync(fullPath) });
  return [...sources.values()].sort((a, b) => (a.path < b.path ? -1 : 1));
}

async function addAtlasPage(
  output: AssetWriter,
  page: AtlasPage,
  { format, cache }: PageEncoding,
  isForTitleScreen: boolean,
): Promise<void> {
  const key = hash(
    JSON.stringify([page.placements.map(({ picture, x, y }) => [picture.key, x, y]), isForTitleScreen]),
  );
  const isAlone = !!page.placements[0]?.picture.alone;
  const { extension, content } = await cache.get(key, () =>
    format.encode(composePage(page), { isForTitleScreen, isAlone }),
  );
  const [name] = page.placements.map(({ picture }) => picture.path).sort();
  const file = output.writeHashedFile(
    page.placements.length > 1 ? dirname(name!) : name!,
    extension,
    content,
  );
  for (const { picture, x, y } of page.placements) output.add(picture.path, entry(picture, file, x, y));
}

/**
 * Creates the manifest's entry for a picture. `rect` is the picture's area in the atlas page, in pixels. `trim` is the
 * part of the picture that isn't empty, in design pixels from the lower left corner.
 */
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
