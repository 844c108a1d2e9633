import { readFileSync } from 'node:fs';
import { extname } from 'node:path';
import type { SkeletonRig } from '#engine/assets/SkeletonRig';
import type { SoundRecipe } from '#engine/audio/SoundRecipe';
import type { AssetWriter } from './AssetWriter';
import { findSourceFiles, groupByFolder, importDefault, readOrReportProblem } from './sources';

type AssetDataByPath<T> = Record<string, T>;

/**
 * Reads all records (skeletons or sounds) in a folder, and returns them by path. A `.json` file contains one record. A
 * module whose name ends with `.<kind>.ts` exports several records by name. These names are relative to the folder,
 * except for a few skeletons whose paths start with `img/`.
 */
async function readAssetFolder<T>(
  output: AssetWriter,
  folder: string,
  kind: string,
): Promise<AssetDataByPath<T>> {
  const records: AssetDataByPath<T> = {};
  const root = `${folder}/`;
  for (const { fullPath, path } of findSourceFiles(`assets/${folder}`, /\.json$/)) {
    const record = await readOrReportProblem(
      output.errors,
      fullPath,
      () => JSON.parse(readFileSync(fullPath, 'utf8')) as T,
    );
    if (record) records[root + path] = record;
  }
  for (const { fullPath } of findSourceFiles(`assets/${folder}`, new RegExp(`\\.${kind}\\.ts$`))) {
    const family = await readOrReportProblem(output.errors, fullPath, () =>
      importDefault<AssetDataByPath<T>>(fullPath),
    );
    for (const [name, record] of Object.entries(family ?? {})) {
      records[name.startsWith(root) || name.startsWith('img/') ? name : root + name] = record;
    }
  }
  return records;
}

/** Adds all skeletons, with one file per folder. */
export async function addSkeletons(output: AssetWriter): Promise<void> {
  const records = await readAssetFolder<SkeletonRig>(output, 'bones', 'bones');
  const rigs = Object.entries(records).map(([path, rig]) => ({ path, rig }));
  for (const [folder, members] of groupByFolder(rigs)) {
    const file = output.json(
      folder,
      Object.fromEntries(members.map(({ path, rig }) => [path, roundNumbers(rig)])),
    );
    for (const { path, rig } of members) {
      output.add(path, { type: 'SkeletonData', file, isInSharedFile: true, uses: getPicturePaths(rig) });
    }
  }
}

/** Rounds all numbers to three decimal places. More digits would make no visible difference, only a larger download. */
const roundNumbers = (rig: SkeletonRig): SkeletonRig =>
  JSON.parse(
    JSON.stringify(rig, (_key, value) => (typeof value === 'number' ? Number(value.toFixed(3)) : value)),
  );

/**
 * Returns the paths of all pictures that a skeleton uses in its slots, skins and animations. In the skeleton's data,
 * these are all texts that start with `img/`.
 */
function getPicturePaths(rig: SkeletonRig): string[] {
  const paths = new Set<string>();
  JSON.stringify(rig, (_key, value) => {
    if (typeof value === 'string' && value.startsWith('img/')) paths.add(value);
    return value;
  });
  return [...paths];
}

/** Adds all sounds. A recording replaces the synthesised sound with the same path. */
export async function addSounds(output: AssetWriter): Promise<void> {
  for (const { fullPath } of findSourceFiles('assets/audio', /\.(aac|flac|m4a|ogg|opus)$/i))
    output.errors.push(`${fullPath}: convert this file to MP3 or WAV, which all devices can play`);
  const recordings = findSourceFiles('assets/audio', /\.(mp3|wav)$/i);
  const recipes = await readAssetFolder<SoundRecipe>(output, 'audio', 'audio');
  for (const { path } of recordings) delete recipes[`audio/${path}`];
  const file = output.json('audio', recipes);
  for (const path of Object.keys(recipes))
    output.add(path, { type: 'AudioClip', file, isInSharedFile: true });
  for (const { fullPath, path } of recordings) {
    const extension = extname(fullPath).slice(1).toLowerCase();
    output.add(`audio/${path}`, {
      type: 'AudioClip',
      file: output.writeHashedFile(`audio/${path}`, extension, readFileSync(fullPath)),
    });
  }
}

/** Adds the JSON files in `assets/data`, which the game reads as they are. */
export function addDataFiles(output: AssetWriter): void {
  for (const { fullPath, path } of findSourceFiles('assets/data', /\.json$/)) {
    const name = `data/${path}`;
    output.add(name, {
      type: 'JsonAsset',
      file: output.json(name, JSON.parse(readFileSync(fullPath, 'utf8'))),
    });
  }
}
