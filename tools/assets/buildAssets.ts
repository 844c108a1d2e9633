import type { FieldValue } from '#engine/prefab/PrefabData';
import { findBrokenReferences } from '../tables/findBrokenReferences';
import { AssetWriter } from './AssetWriter';
import { addPictures } from './addPictures';
import { BuildCache } from './BuildCache';
import type { PrefabSource } from './compilePrefabs';
import type { CompiledTables } from './compileTables';
import { findAssetReferencesInCode } from './findAssetReferencesInCode';
import { findMissingModeFiles } from './findMissingModeFiles';
import type { AtlasFormat } from './pageFormats';
import { addDataFiles, addSkeletons, addSounds } from './records';
import { groupByFolder, hashSourceFiles } from './sources';

/** Tables with at most this many characters share one file. Each larger table gets its own file. */
const MAX_CHARACTERS_PER_SMALL_TABLE = 40_000;
/** The code that the prefabs use. They are compiled again when it changes. */
export const PREFAB_CODE_FOLDERS = [
  'assets/prefabs',
  'assets/scenes',
  // Products, and the maps of the mini-games.
  'assets/tables',
  // The widths of the fruits.
  'assets/art/texture/f29487',
  'src',
];
/** The code that the tables use, or that they are checked against. They are compiled again when it changes. */
const TABLE_CODE_FOLDERS = [
  'assets/tables',
  'tools/tables',
  'src/game/config',
  'src/game/terms',
  // The landscapes of the chapters.
  'assets/art/style',
  // The flight of thrown knives.
  'src/game/module/fight/Bullet',
  // The lists of weapons and armour in the backpack battle.
  'src/game/module/ModeBackpackHero/game',
];

/**
 * Builds everything in `assets/` into the files that the game loads, and a manifest that lists them by path. If a
 * source is broken, the others are still built, and the error at the end names all broken sources.
 */
export async function buildAssets(dir: string, format: AtlasFormat): Promise<void> {
  const output = new AssetWriter(dir);
  const cache = new BuildCache('node_modules/.cache/game-assets');
  // Each format has its own cache of atlas pages, because a build deletes all cached pages that it didn't use.
  const pageCache = new BuildCache(`node_modules/.cache/${format.name}-pages`);

  // Compiling prefabs and tables loads much of the game's code, so it is only repeated when that code has changed.
  const { prefabs, problems } = await cache.get(
    `prefabs-${hashSourceFiles(...PREFAB_CODE_FOLDERS)}`,
    async () => (await import('./compilePrefabs')).compilePrefabs(),
  );
  const tables = await cache.get(`tables-${hashSourceFiles(...TABLE_CODE_FOLDERS)}`, async () =>
    (await import('./compileTables')).compileTables(),
  );
  output.errors.push(...problems, ...tables.problems);

  addTables(output, tables);
  addDataFiles(output);
  await addSkeletons(output);
  await addSounds(output);
  await addPictures(output, cache, { format, cache: pageCache }, createTitleScreenPictureMatcher(prefabs));
  addPrefabs(output, prefabs);
  output.errors.push(...findMissingModeFiles((path) => output.has(path)));

  // Missing assets are only reported if there are no other problems. Otherwise, everything that refers to a broken
  // source would be reported, too.
  if (output.errors.length === 0) output.errors.push(...describeMissingAssets(tables, output));
  output.writeManifest();
  cache.removeUnusedEntries();
  pageCache.removeUnusedEntries();
  if (output.errors.length > 0) throw new Error(output.errors.join('\n'));
}

function describeMissingAssets({ assetReferences }: CompiledTables, output: AssetWriter): string[] {
  const inCode = findAssetReferencesInCode().filter(({ name }) => !output.hasPathStartingWith(name));
  const missing = findBrokenReferences([...assetReferences, ...output.findReferences(), ...inCode], (path) =>
    output.has(path),
  );
  return missing.map(
    ({ kind, name, referenceLocation }) =>
      `${referenceLocation}: there is no ${kind} ${name}${getHintForMissingAsset(kind, name)}`,
  );
}

function getHintForMissingAsset(kind: string, name: string): string {
  if (kind === 'picture')
    return ` (create assets/art/${name}.svg or .png, or draw the picture in a .svg.ts file in assets/art/)`;
  if (kind === 'skeleton') return ' (add it to a .bones.ts file in assets/bones/)';
  if (kind === 'sound')
    return ` (create assets/${name}.mp3, or add it to an .audio.ts file in assets/audio/)`;
  return '';
}

/**
 * Returns a function that recognises the pictures of the title screen. They are downloaded before everything else, so
 * they get separate atlas pages.
 */
function createTitleScreenPictureMatcher(prefabs: PrefabSource[]): (path: string) => boolean {
  const scenes = prefabs.filter(({ path }) => path.startsWith('scenes/'));
  const titleScreenPictures = new Set(scenes.flatMap(({ usedAssetPaths }) => usedAssetPaths));
  return (path) => titleScreenPictures.has(path) || path.startsWith('img/start/');
}

/**
 * Packs the prefabs of each folder into one file, so that a view is loaded together with the small parts that belong to
 * it.
 */
function addPrefabs(output: AssetWriter, prefabs: PrefabSource[]): void {
  const paths = new Set(prefabs.map(({ path }) => path));
  /** Replaces references to assets that don't exist yet with null. */
  const replaceMissingAsset = (_key: string, value: FieldValue) =>
    value &&
    typeof value === 'object' &&
    '$asset' in value &&
    !output.has(value.$asset) &&
    !paths.has(value.$asset)
      ? null
      : value;
  for (const [folder, members] of groupByFolder(prefabs)) {
    const pack = Object.fromEntries(members.map(({ path, data }) => [path, data]));
    const file = output.writeHashedFile(
      `prefabs/${folder}`,
      'json',
      JSON.stringify(pack, replaceMissingAsset),
    );
    for (const { path, usedAssetPaths } of members)
      output.add(path, { type: 'Prefab', file, isInSharedFile: true, uses: usedAssetPaths });
  }
}

function addTables(output: AssetWriter, { texts }: CompiledTables): void {
  const smallTables = Object.entries(texts).filter(
    ([, text]) => text.length <= MAX_CHARACTERS_PER_SMALL_TABLE,
  );
  const file = output.json('config', Object.fromEntries(smallTables));
  for (const [path] of smallTables) output.add(path, { type: 'TextAsset', file, isInSharedFile: true });
  for (const [path, text] of Object.entries(texts)) {
    if (text.length > MAX_CHARACTERS_PER_SMALL_TABLE)
      output.add(path, { type: 'TextAsset', file: output.writeHashedFile(path, 'txt', text) });
  }
}
