import { readFileSync } from 'node:fs';
import type { SkeletonRig } from '#engine/assets/SkeletonRig';
import type { SoundRecipe } from '#engine/audio/SoundRecipe';
import type { Output } from './Output';
import { attempt, byFolder, readModule, sourceFiles } from './sources';

type Records<T> = Record<string, T>;

/**
 * Single records (`<name>.json`) and families of them (`*.<kind>.ts`, default export: name → record), by path. A few
 * rigs stand among the pictures, under whole paths.
 */
async function readRecords<T>(output: Output, folder: string, kind: string): Promise<Records<T>> {
  const records: Records<T> = {};
  const root = `${folder}/`;
  for (const { file, path } of sourceFiles(`assets/${folder}`, /\.json$/)) {
    const record = await attempt(output.problems, file, () => JSON.parse(readFileSync(file, 'utf8')) as T);
    if (record) records[root + path] = record;
  }
  for (const { file } of sourceFiles(`assets/${folder}`, new RegExp(`\\.${kind}\\.ts$`))) {
    const family = await attempt(output.problems, file, () => readModule<Records<T>>(file));
    for (const [name, record] of Object.entries(family ?? {})) {
      records[name.startsWith(root) || name.startsWith('img/') ? name : root + name] = record;
    }
  }
  return records;
}

/** Rigs, folder by folder. */
export async function addSkeletons(output: Output): Promise<void> {
  const records = await readRecords<SkeletonRig>(output, 'bones', 'bones');
  const rigs = Object.entries(records).map(([path, rig]) => ({ path, rig }));
  for (const [folder, members] of byFolder(rigs)) {
    const file = output.json(folder, Object.fromEntries(members.map(({ path, rig }) => [path, short(rig)])));
    for (const { path, rig } of members) {
      output.add(path, { type: 'SkeletonData', file, isPacked: true, uses: picturesOf(rig) });
    }
  }
}

/** Nobody sees a thousandth, but everybody downloads its digits. */
const short = (rig: SkeletonRig): SkeletonRig =>
  JSON.parse(
    JSON.stringify(rig, (_key, value) => (typeof value === 'number' ? Number(value.toFixed(3)) : value)),
  );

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
  for (const path of Object.keys(recipes)) output.add(path, { type: 'AudioClip', file, isPacked: true });
  for (const { file: recording, path } of sourceFiles('assets/audio', /\.mp3$/)) {
    output.add(`audio/${path}`, {
      type: 'AudioClip',
      file: output.file(`audio/${path}`, 'mp3', readFileSync(recording)),
    });
  }
}

/** What a feature reads as it stands. */
export function addData(output: Output): void {
  for (const { file, path } of sourceFiles('assets/data', /\.json$/)) {
    const name = `data/${path}`;
    output.add(name, { type: 'JsonAsset', file: output.json(name, JSON.parse(readFileSync(file, 'utf8'))) });
  }
}
