import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { runnerImport } from 'vite';
import { buildAssets } from '../assets/buildAssets';
import { hostPages } from '../assets/pageFormats';
import { minigameHosts } from './hosts';
import { icon } from './icon';
import { packResources } from './packResources';
import { buildScript } from './script';
import { weigh } from './weigh';

const BUILT = 'node_modules/.cache/host-resources';
/** Pixels. */
const ICON_SIZE = 192;
const SETTINGS = '/src/game/sdk/QuorinSdk/config/settings.ts';
const ICON = 'icon.png';
const FOLDERS = ['resources', 'workers'];

/**
 * Builds the game for a mini-game's host: a folder that the host's developer tool opens. Whatever that tool keeps there
 * stays: an app whose signing key is lost can't be updated. Programs that drive the game have an entry of their own.
 */
export async function buildMinigame(
  platform: string,
  outDir = `dist-hosts/${platform}`,
  entry?: string,
): Promise<void> {
  for (const folder of FOLDERS) rmSync(join(outDir, folder), { recursive: true, force: true });
  await buildScript(platform, outDir, entry);
  await buildAssets(BUILT, hostPages);
  const folders = packResources(BUILT, outDir);
  const descriptions = await describe(platform, outDir, folders);
  console.log(`${platform} is in ${outDir}`);
  weigh(outDir, ['game.js', ...FOLDERS, ...descriptions, ICON], folders);
}

/** Adds what the host wants to know of the game, and its icon. Gives the names of the files. */
async function describe(
  platform: string,
  outDir: string,
  folders: Record<string, string>,
): Promise<string[]> {
  const { module }: { module: typeof import('../../src/game/sdk/QuorinSdk/config/settings') } =
    await runnerImport(SETTINGS, { mode: platform });
  const { settings, packaging } = module;
  const files = minigameHosts[platform]!.describe({
    id: settings.hostAppId,
    name: packaging.gameName,
    packageName: packaging.packageName,
    version: settings.appVersion,
    folders,
  });
  for (const [name, content] of Object.entries(files)) {
    writeFileSync(join(outDir, name), `${JSON.stringify(content, null, 2)}\n`);
  }
  const picture = sharp(packaging.gameIcon || Buffer.from(icon));
  await picture.resize(ICON_SIZE, ICON_SIZE).png().toFile(join(outDir, ICON));
  return Object.keys(files);
}
