import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { runnerImport } from 'vite';
import { buildAssets } from '../assets/buildAssets';
import { miniAppAtlasFormat } from '../assets/pageFormats';
import { buildMiniAppScripts } from './buildMiniAppScripts';
import { checkPackageSizes } from './checkPackageSizes';
import { ICON_SIZE, icon } from './icon';
import { packResources } from './packResources';
import { miniAppPlatforms } from './platforms';

const BUILT_ASSETS_FOLDER = 'node_modules/.cache/mini-app-assets';
const BUILD_SETTINGS_PATH = '/src/game/sdk/QuorinSdk/config/settings.ts';
const ICON_FILE_NAME = 'icon.png';
const GENERATED_FOLDERS = ['resources', 'workers'];

/**
 * Builds the game for a mini-app platform (such as WeChat) into a folder that the platform's developer tool can open.
 * Keeps the files that the tool has added there, such as the signing key, without which an app can't be updated. Test
 * programs pass their own `entry`.
 */
export async function buildMiniApp(
  platform: string,
  outDir = `dist-mini-apps/${platform}`,
  entry?: string,
): Promise<void> {
  for (const folder of GENERATED_FOLDERS) rmSync(join(outDir, folder), { recursive: true, force: true });
  await buildMiniAppScripts(platform, outDir, entry);
  await buildAssets(BUILT_ASSETS_FOLDER, miniAppAtlasFormat);
  const packageFolders = packResources(BUILT_ASSETS_FOLDER, outDir);
  const descriptions = await writeIconAndConfigFiles(platform, outDir, packageFolders);
  console.log(`The build for ${platform} is in ${outDir}`);
  checkPackageSizes(
    outDir,
    ['game.js', 'licenses.txt', ...GENERATED_FOLDERS, ...descriptions, ICON_FILE_NAME],
    packageFolders,
  );
}

/**
 * Writes the game's icon, and the configuration files that describe the game to the platform. Returns the names of the
 * configuration files.
 */
async function writeIconAndConfigFiles(
  platform: string,
  outDir: string,
  packageFolders: Record<string, string>,
): Promise<string[]> {
  const { module }: { module: typeof import('../../src/game/sdk/QuorinSdk/config/settings') } =
    await runnerImport(BUILD_SETTINGS_PATH, { mode: platform });
  const { buildSettings, packageInfo } = module;
  const files = miniAppPlatforms[platform]!.createConfigFiles({
    id: buildSettings.platformAppId,
    name: packageInfo.gameName,
    packageName: packageInfo.packageName,
    version: buildSettings.appVersion,
    packageFolders,
  });
  for (const [name, content] of Object.entries(files)) {
    writeFileSync(join(outDir, name), `${JSON.stringify(content, null, 2)}\n`);
  }
  const picture = sharp(packageInfo.gameIcon || Buffer.from(icon));
  await picture.resize(ICON_SIZE, ICON_SIZE).png().toFile(join(outDir, ICON_FILE_NAME));
  return Object.keys(files);
}
