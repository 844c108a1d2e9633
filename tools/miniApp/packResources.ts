import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Manifest } from '#engine/assets/manifest';
import { ASSET_FOLDERS_BY_PACKAGE, MAIN_PACKAGE_NAME } from './packages';

const RESOURCES_FOLDER = 'resources';
const PACKAGE_NAMES = Object.keys(ASSET_FOLDERS_BY_PACKAGE);

/**
 * Copies each built file into the folder of its package, and writes a manifest with the new paths. Returns the folders
 * of all packages except the main one.
 */
export function packResources(builtDir: string, outDir: string): Record<string, string> {
  const manifest: Manifest = JSON.parse(readFileSync(join(builtDir, 'manifest.json'), 'utf8'));
  const packages = assignFilesToPackages(manifest);
  const getPackagePath = (file: string) =>
    packages.get(file) === MAIN_PACKAGE_NAME ? file : `${packages.get(file)}/${file}`;
  const writeResource = (name: string, write: (path: string) => void) => {
    const path = join(outDir, RESOURCES_FOLDER, name);
    mkdirSync(dirname(path), { recursive: true });
    write(path);
  };
  for (const file of packages.keys())
    writeResource(getPackagePath(file), (path) => copyFileSync(join(builtDir, file), path));
  for (const entry of Object.values(manifest.assets).flat()) entry.file = getPackagePath(entry.file);
  writeResource('manifest.json', (path) => writeFileSync(path, JSON.stringify(manifest)));

  const otherPackages = PACKAGE_NAMES.filter((name) => name !== MAIN_PACKAGE_NAME);
  // The platform runs an entry script in each package, so packages without code need an empty one.
  for (const name of otherPackages)
    writeResource(`${name}/game.js`, (path) => writeFileSync(path, '// Only files.\n'));
  return Object.fromEntries(otherPackages.map((name) => [name, `${RESOURCES_FOLDER}/${name}`]));
}

/** Returns the package of each file. A file belongs to the first package that needs any of its assets. */
export function assignFilesToPackages({ assets }: Manifest): Map<string, string> {
  const packages = new Map<string, string>();
  const assignToPackage = (name: string, paths: Iterable<string>) => {
    for (const path of paths) {
      for (const { file } of assets[path]!) if (!packages.has(file)) packages.set(file, name);
    }
  };
  for (const [name, folders] of Object.entries(ASSET_FOLDERS_BY_PACKAGE)) {
    for (const folder of folders) {
      const paths = Object.keys(assets).filter((path) => path === folder || path.startsWith(`${folder}/`));
      if (paths.length === 0) throw new Error(`tools/miniApp/packages.ts: there is no asset "${folder}"`);
      assignToPackage(name, collectUsedAssetPaths(paths, assets));
    }
  }
  assignToPackage(PACKAGE_NAMES.at(-1)!, Object.keys(assets));
  return packages;
}

function collectUsedAssetPaths(paths: string[], assets: Manifest['assets']): Set<string> {
  const all = new Set(paths);
  // Iterating over a set includes the items that are added meanwhile.
  for (const path of all) {
    for (const entry of assets[path]!)
      if ('uses' in entry) for (const used of entry.uses ?? []) all.add(used);
  }
  return all;
}
