import { copyFileSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { runnerImport } from 'vite';
import type { Manifest } from '#engine/assets/manifest';
import { buildAssets } from '../assets/buildAssets';
import { hostPages } from '../assets/pageFormats';
import { icon } from './icon';
import { manifests } from './manifests';
import { MAIN, MAIN_LIMIT, PACKAGE_NAMES, packageOfFiles, WHOLE_LIMIT } from './packages';
import { buildScript } from './script';

const BUILT = 'node_modules/.cache/host-resources';
const RESOURCES = 'resources';
const SETTINGS = '/src/game/sdk/QuorinSdk/config/settings.ts';

/** Builds the game for a mini-game's host: a folder that the host's developer tool opens. */
export async function buildMinigame(platform: string, outDir = `dist-hosts/${platform}`): Promise<void> {
  rmSync(outDir, { recursive: true, force: true });
  await buildScript(platform, outDir);
  await buildAssets(BUILT, hostPages);
  const folders = packResources(outDir);

  const { module }: { module: typeof import('../../src/game/sdk/QuorinSdk/config/settings') } =
    await runnerImport(SETTINGS, { mode: platform });
  const { settings, packaging } = module;
  const files = manifests[platform]!({
    id: settings.hostAppId,
    name: packaging.gameName,
    packageName: packaging.packageName,
    version: settings.appVersion,
    folders,
  });
  for (const [name, content] of Object.entries(files)) {
    writeFileSync(join(outDir, name), `${JSON.stringify(content, null, 2)}\n`);
  }
  await sharp(packaging.gameIcon || Buffer.from(icon))
    .png()
    .toFile(join(outDir, 'icon.png'));

  console.log(`${platform} is in ${outDir}`);
  weigh(outDir, folders);
}

/** Lays each file into the folder of its package, where the new manifest finds it. Gives the packages' folders. */
function packResources(outDir: string): Record<string, string> {
  const manifest: Manifest = JSON.parse(readFileSync(join(BUILT, 'manifest.json'), 'utf8'));
  const packages = packageOfFiles(manifest);
  const packed = (file: string) => (packages.get(file) === MAIN ? file : `${packages.get(file)}/${file}`);
  const put = (name: string, write: (path: string) => void) => {
    const path = join(outDir, RESOURCES, name);
    mkdirSync(dirname(path), { recursive: true });
    write(path);
  };
  for (const file of packages.keys()) put(packed(file), (path) => copyFileSync(join(BUILT, file), path));
  for (const entry of Object.values(manifest.assets).flat()) entry.file = packed(entry.file);
  put('manifest.json', (path) => writeFileSync(path, JSON.stringify(manifest)));

  const names = PACKAGE_NAMES.filter((name) => name !== MAIN);
  // The host runs an entry of each package.
  for (const name of names) put(`${name}/game.js`, (path) => writeFileSync(path, '// Only files.\n'));
  return Object.fromEntries(names.map((name) => [name, `${RESOURCES}/${name}`]));
}

/** Prints the packages' sizes; a host would refuse one that is too large. */
function weigh(outDir: string, folders: Record<string, string>): void {
  const sizes = new Map([[MAIN, 0], ...Object.keys(folders).map((name) => [name, 0] as const)]);
  let whole = 0;
  for (const entry of readdirSync(outDir, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile()) continue;
    const path = join(entry.parentPath, entry.name);
    const [owner = MAIN] =
      Object.entries(folders).find(([, folder]) => path.startsWith(join(outDir, folder, '/'))) ?? [];
    const { size } = statSync(path);
    sizes.set(owner, sizes.get(owner)! + size);
    whole += size;
  }
  const say = (name: string, size: number, limit?: number) =>
    console.log(
      `  ${name.padEnd(12)}${megabytes(size).padStart(6)} MB${limit ? ` of ${megabytes(limit)}` : ''}`,
    );
  for (const [name, size] of sizes) say(name, size, name === MAIN ? MAIN_LIMIT : undefined);
  say('together', whole, WHOLE_LIMIT);
  if (sizes.get(MAIN)! > MAIN_LIMIT)
    throw new Error('The main package is too large: see tools/minigame/packages.ts');
  if (whole > WHOLE_LIMIT) throw new Error('The packages are too large together');
}

const megabytes = (size: number): string => (size / 1_000_000).toFixed(2);
