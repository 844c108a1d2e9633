import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { BuildCache } from './BuildCache';
import { Output } from './Output';
import { addPictures } from './pictures';
import { buildPrefabs, type PrefabSource } from './prefabs';
import { addSkeletons, addSounds, addTables } from './records';
import { byFolder } from './sources';

export interface BuildOptions {
  /** Only these prefabs (paths or folders) and the ones they use. */
  only?: string[];
}

/**
 * Turns `assets/` into what the game loads: files and a manifest that lists them by path. One broken source does not
 * keep the others from being built; all of them are named in the error at the end.
 */
export async function buildAssets(outDir: string, { only }: BuildOptions = {}): Promise<void> {
  const output = new Output(outDir);
  const cache = new BuildCache('node_modules/.cache/game-assets');
  const prefabs = await buildPrefabs(output, only);

  await addPictures(output, cache, firstPictures(prefabs));
  await Promise.all([addSkeletons(output), addSounds(output), addTables(output)]);
  addPrefabs(output, prefabs);

  const open = output.checkUses();
  output.finish();
  if (!only) cache.prune();
  if (open.length > 0) {
    console.log(`${open.length} assets are named but not there yet (list: --open)`);
    if (process.argv.includes('--open')) console.log(open.join('\n'));
  }
  if (output.problems.length > 0) throw new Error(output.problems.join('\n'));
}

/** What the first scene shows is downloaded before anything else, so it travels alone. */
const firstPictures = (prefabs: PrefabSource[]): Set<string> =>
  new Set(prefabs.filter(({ path }) => path.startsWith('scenes/')).flatMap(({ uses }) => uses));

/** Folder by folder, so that a view brings along the small parts that stand beside it. */
function addPrefabs(output: Output, prefabs: PrefabSource[]): void {
  for (const [folder, members] of byFolder(prefabs)) {
    const pack = Object.fromEntries(members.map(({ path, data }) => [path, data]));
    const file = output.json(`prefabs/${folder}`, pack);
    for (const { path, uses } of members) output.add(path, { type: 'Prefab', file, key: path, uses });
  }
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const started = performance.now();
  const only = process.argv.slice(2).filter((argument) => !argument.startsWith('--'));
  try {
    await buildAssets(resolve('dist/resources'), only.length > 0 ? { only } : {});
    console.log(`Assets built in ${((performance.now() - started) / 1000).toFixed(1)} s`);
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  }
}
