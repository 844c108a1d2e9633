import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Manifest } from '#engine/assets/manifest';
import { MAIN, PACKAGES } from './packages';

const RESOURCES = 'resources';
const NAMES = Object.keys(PACKAGES);

/**
 * Lays each built file into the folder of its package, where the new manifest finds it. Gives the folders of all packages
 * beside the main one.
 */
export function packResources(builtDir: string, outDir: string): Record<string, string> {
  const manifest: Manifest = JSON.parse(readFileSync(join(builtDir, 'manifest.json'), 'utf8'));
  const packages = packageOfFiles(manifest);
  const placeOf = (file: string) => (packages.get(file) === MAIN ? file : `${packages.get(file)}/${file}`);
  const put = (name: string, write: (path: string) => void) => {
    const path = join(outDir, RESOURCES, name);
    mkdirSync(dirname(path), { recursive: true });
    write(path);
  };
  for (const file of packages.keys()) put(placeOf(file), (path) => copyFileSync(join(builtDir, file), path));
  for (const entry of Object.values(manifest.assets).flat()) entry.file = placeOf(entry.file);
  put('manifest.json', (path) => writeFileSync(path, JSON.stringify(manifest)));

  const others = NAMES.filter((name) => name !== MAIN);
  // The host runs an entry of each package.
  for (const name of others) put(`${name}/game.js`, (path) => writeFileSync(path, '// Only files.\n'));
  return Object.fromEntries(others.map((name) => [name, `${RESOURCES}/${name}`]));
}

/** The package of each file: the first one that needs any asset in it. */
export function packageOfFiles({ assets }: Manifest): Map<string, string> {
  const packages = new Map<string, string>();
  const take = (name: string, paths: Iterable<string>) => {
    for (const path of paths) {
      for (const { file } of assets[path]!) if (!packages.has(file)) packages.set(file, name);
    }
  };
  for (const [name, folders] of Object.entries(PACKAGES)) {
    for (const folder of folders) {
      const paths = Object.keys(assets).filter((path) => path === folder || path.startsWith(`${folder}/`));
      if (paths.length === 0) throw new Error(`tools/minigame/packages.ts: there is no asset "${folder}"`);
      take(name, withUses(paths, assets));
    }
  }
  take(NAMES.at(-1)!, Object.keys(assets));
  return packages;
}

function withUses(paths: string[], assets: Manifest['assets']): Set<string> {
  const all = new Set(paths);
  // A set goes on to what is added on the way.
  for (const path of all) {
    for (const entry of assets[path]!)
      if ('uses' in entry) for (const used of entry.uses ?? []) all.add(used);
  }
  return all;
}
