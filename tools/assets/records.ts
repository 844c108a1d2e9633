import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import type { SkeletonRig } from '../../src/engine/assets/dataAssets';
import type { SoundRecipe } from '../../src/engine/audio/SoundRecipe';
import type { Output } from './Output';
import { byFolder, readModule, sourceFiles } from './sources';

/** Tables up to this many characters share one file; the few large ones travel beside it. */
const SMALL_TABLE = 40_000;

type Records<T> = Record<string, T>;

/** Single records (`<name>.json`) and families of them (`*.<kind>.ts`, default export: name → record), by path. */
async function readRecords<T>(output: Output, folder: string, kind: string): Promise<Records<T>> {
  const records: Records<T> = {};
  const root = `${folder}/`;
  for (const { file, path } of sourceFiles(`assets/${folder}`, /\.json$/)) {
    const record = await output.attempt(file, () => JSON.parse(readFileSync(file, 'utf8')) as T);
    if (record) records[root + path] = record;
  }
  for (const { file } of sourceFiles(`assets/${folder}`, new RegExp(`\\.${kind}\\.ts$`))) {
    const family = await output.attempt(file, () => readModule<Records<T>>(file));
    for (const [name, record] of Object.entries(family ?? {})) {
      records[name.startsWith(root) ? name : root + name] = record;
    }
  }
  return records;
}

/** Rigs, folder by folder. */
export async function addSkeletons(output: Output): Promise<void> {
  const records = await readRecords<SkeletonRig>(output, 'bones', 'bones');
  const rigs = Object.entries(records).map(([path, rig]) => ({ path, rig }));
  for (const [folder, members] of byFolder(rigs)) {
    const file = output.json(folder, Object.fromEntries(members.map(({ path, rig }) => [path, rig])));
    for (const { path, rig } of members) {
      output.add(path, { type: 'SkeletonData', file, key: path, size: rig.size, uses: picturesOf(rig) });
    }
  }
}

/** Every text in a rig that begins like a picture's path is one: in slots, skins and animations. */
function picturesOf(rig: SkeletonRig): string[] {
  const paths = new Set<string>();
  JSON.stringify(rig, (_key, value) => {
    if (typeof value === 'string' && value.startsWith('img/')) paths.add(value);
    return value;
  });
  return [...paths];
}

export async function addSounds(output: Output): Promise<void> {
  const recipes = await readRecords<SoundRecipe>(output, 'audio', 'audio');
  const file = output.json('audio', recipes);
  for (const path of Object.keys(recipes)) output.add(path, { type: 'AudioClip', file, key: path });
  for (const { file: recording, path } of sourceFiles('assets/audio', /\.mp3$/)) {
    output.add(`audio/${path}`, {
      type: 'AudioClip',
      file: output.file(`audio/${path}`, 'mp3', readFileSync(recording)),
    });
  }
}

export async function addTables(output: Output): Promise<void> {
  if (!existsSync('tools/tables/packTables.ts')) return;
  const { packTables } = await import('../tables/packTables');
  const folder = 'node_modules/.cache/game-tables';
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  await output.attempt('Tables', () => packTables(folder));

  const small: Record<string, string> = {};
  for (const { file, path } of sourceFiles(folder, /\.txt$/)) {
    const text = readFileSync(file, 'utf8');
    if (text.length <= SMALL_TABLE) small[path] = text;
    else output.add(path, { type: 'TextAsset', file: output.file(path, 'txt', text) });
  }
  const file = output.json('config', small);
  for (const path of Object.keys(small)) output.add(path, { type: 'TextAsset', file, key: path });
}
