import { readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { loadEnv } from 'vite';
import { miniAppPlatforms } from './miniApp/platforms';
import { findBuildPlatform } from './platformPlugin';

const SDK_FOLDER = resolve('src/game/sdk/QuorinSdk');
/** Path of the file that starts the platform adapters and passes them the game's ids. */
const SDK_MAIN_FILE = join(SDK_FOLDER, 'QuorinSdk.ts');
const BUILD_SETTING_DECLARATION_PATTERN = /(\w+):[^:]*?env\?\.(VITE_\w+)/g;
const USED_BUILD_SETTING_PATTERN = /\bbuildSettings\.(\w+)/g;
const RELATIVE_IMPORT_PATTERN = /(?<=^import (?!type )[^;]*from )'(\.[^']+)'/gm;

const readText = (file: string): string => readFileSync(file, 'utf8');

/** Returns the environment variables that a build would use on its platform, but that aren't set. */
export async function findMissingBuildSettings(mode: string): Promise<string[]> {
  const { name, platform, adapterPath, config } = await findBuildPlatform(mode);
  const sourceCode = [...findImportedFiles(adapterPath), SDK_MAIN_FILE].map(readText).join('\n');
  const usedSettings = new Set(
    [...sourceCode.matchAll(USED_BUILD_SETTING_PATTERN)].map(([, setting]) => setting),
  );
  // Each list in `platformIds.ts` contains the ids for one purpose, by platform. If a platform doesn't need such an id,
  // it is missing from the list.
  for (const text of readText(join(SDK_FOLDER, 'config/platformIds.ts')).split('export const ').slice(1)) {
    const [listName] = /^\w+/.exec(text)!;
    const isNeeded = config[listName as keyof typeof config][platform as never] !== undefined;
    if (isNeeded && sourceCode.includes(`${listName}[`))
      usedSettings.add(text.match(/buildSettings\.(\w+)/)![1]);
  }
  // The game's own code uses further settings, which can't be found in the code of the platform's adapter.
  usedSettings.add('gameApi');
  if (config.FarDataSaveList.includes(platform)) usedSettings.add('cloudSaveSecret');
  if (platform in config.TaSdkID && !(platform in config.NativePlatform))
    usedSettings.add('analyticsId').add('analyticsApi');
  if (miniAppPlatforms[name]?.needsPackageName) usedSettings.add('packageName');
  const environment = loadEnv(mode, process.cwd());
  return [...readText(join(SDK_FOLDER, 'config/settings.ts')).matchAll(BUILD_SETTING_DECLARATION_PATTERN)]
    .filter(([, setting, variable]) => usedSettings.has(setting) && !environment[variable!])
    .map(([, , variable]) => variable!);
}

/** Returns the path of this file and of all adapter and platform files that it imports, directly or indirectly. */
function findImportedFiles(file: string, found = new Set<string>()): Set<string> {
  found.add(file);
  for (const [, name] of readText(file).matchAll(RELATIVE_IMPORT_PATTERN)) {
    const next = `${join(dirname(file), name!)}.ts`;
    const isSdkFile = ['adapter', 'platform'].some((folder) => next.startsWith(join(SDK_FOLDER, folder)));
    if (isSdkFile && !found.has(next)) findImportedFiles(next, found);
  }
  return found;
}
