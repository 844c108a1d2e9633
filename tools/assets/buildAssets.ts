import { existsSync } from 'node:fs';
import { dirname } from 'node:path/posix';
import type { FieldValue } from '#engine/prefab/PrefabData';
import { missingUses } from '../tables/missingUses';
import { BuildCache } from './BuildCache';
import { checkModes } from './checkModes';
import { codePaths } from './codePaths';
import type { PrefabSource } from './compilePrefabs';
import type { CompiledTables } from './compileTables';
import { Output } from './Output';
import type { PageFormat } from './pageFormats';
import { addPictures } from './pictures';
import { addData, addSkeletons, addSounds } from './records';
import { byFolder, codeHash } from './sources';

/** Tables up to this many characters share one file; the few large ones travel beside it. */
const SMALL_TABLE = 40_000;
/** Where the game says of equipment what the tables are checked against. */
const PACK_KINDS = 'src/game/module/ModeBackpackHero/game';

/**
 * Turns `assets/` into what the game loads: files, and a manifest that lists them by path. One broken source does not
 * keep the others from being built; all of them are named in the error at the end.
 */
export async function buildAssets(dir: string, format: PageFormat): Promise<void> {
  const output = new Output(dir);
  const cache = new BuildCache('node_modules/.cache/game-assets');
  // Apart, so that builds of two formats don't drop each other's pages.
  const pages = new BuildCache(`node_modules/.cache/${format.name}-pages`);

  // Both load much of the game's code, so they only run when any of it changed.
  const { prefabs, problems } = await cache.get(
    `prefabs-${codeHash('assets/prefabs', 'assets/scenes', 'src')}`,
    async () => (await import('./compilePrefabs')).compilePrefabs(),
  );
  const tables = await cache.get(
    `tables-${codeHash('assets/tables', 'src/game/config', 'src/game/terms', PACK_KINDS, 'tools/tables')}`,
    async () => (await import('./compileTables')).compileTables(),
  );
  output.problems.push(...problems, ...tables.problems);

  addTables(output, tables);
  addData(output);
  await addSkeletons(output);
  await addSounds(output);
  await addPictures(output, cache, { format, cache: pages }, firstPictures(prefabs));
  addPrefabs(output, prefabs);
  output.problems.push(...checkModes((path) => output.has(path)));

  // A source that fails would be missed by all who name it.
  if (output.problems.length === 0) output.problems.push(...findMissing(tables, output));
  output.finish();
  cache.prune();
  pages.prune();
  if (output.problems.length > 0) throw new Error(output.problems.join('\n'));
}

function findMissing({ uses }: CompiledTables, output: Output): string[] {
  const inCode = codePaths().filter(({ name }) => !output.hasBeginning(name));
  const missing = missingUses([...uses, ...output.uses(), ...inCode], (path) => output.has(path));
  return missing.map(
    ({ kind, name, where }) => `${where}: there is no ${kind} ${name}${neighbours(kind, name)}`,
  );
}

/** Where whoever misses a picture can draw it. */
function neighbours(kind: string, name: string): string {
  const folder = `assets/art/${dirname(name)}`;
  return kind === 'picture' && existsSync(folder) ? `: those beside it are drawn in ${folder}` : '';
}

/** What the title shows is downloaded before anything else, so it travels alone. */
function firstPictures(prefabs: PrefabSource[]): (path: string) => boolean {
  const scenes = prefabs.filter(({ path }) => path.startsWith('scenes/'));
  const shown = new Set(scenes.flatMap(({ uses }) => uses));
  return (path) => shown.has(path) || path.startsWith('img/start/');
}

/** Folder by folder, so that a view brings along the small parts that stand beside it. */
function addPrefabs(output: Output, prefabs: PrefabSource[]): void {
  const paths = new Set(prefabs.map(({ path }) => path));
  /** A field whose asset isn't there yet stays empty. */
  const present = (_key: string, value: FieldValue) =>
    value &&
    typeof value === 'object' &&
    '$asset' in value &&
    !output.has(value.$asset) &&
    !paths.has(value.$asset)
      ? null
      : value;
  for (const [folder, members] of byFolder(prefabs)) {
    const pack = Object.fromEntries(members.map(({ path, data }) => [path, data]));
    const file = output.file(`prefabs/${folder}`, 'json', JSON.stringify(pack, present));
    for (const { path, uses } of members) output.add(path, { type: 'Prefab', file, isPacked: true, uses });
  }
}

function addTables(output: Output, { texts }: CompiledTables): void {
  const small = Object.entries(texts).filter(([, text]) => text.length <= SMALL_TABLE);
  const file = output.json('config', Object.fromEntries(small));
  for (const [path] of small) output.add(path, { type: 'TextAsset', file, isPacked: true });
  for (const [path, text] of Object.entries(texts)) {
    if (text.length > SMALL_TABLE)
      output.add(path, { type: 'TextAsset', file: output.file(path, 'txt', text) });
  }
}
