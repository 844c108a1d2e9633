import { readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { loadEnv } from 'vite';
import { minigameHosts } from './minigame/hosts';
import { findHost } from './ownHost';

const SDK = resolve('src/game/sdk/QuorinSdk');
/** Starts the adapters, and gives them the game's ids at their host. */
const STARTER = join(SDK, 'QuorinSdk.ts');
const VARIABLE = /(\w+):[^:]*?env\?\.(VITE_\w+)/g;
const SETTING = /\bsettings\.(\w+)/g;
const IMPORT = /(?<=^import (?!type )[^;]*from )'(\.[^']+)'/gm;

const read = (file: string): string => readFileSync(file, 'utf8');

/** The variables of the environment that a build would use on its host, and nobody has set. */
export async function unsetSettings(mode: string): Promise<string[]> {
  const { name, platform, adapter, config } = await findHost(mode);
  const code = [...filesFrom(adapter), STARTER].map(read).join('\n');
  const used = new Set([...code.matchAll(SETTING)].map(([, setting]) => setting));
  // The ids at the hosts stand in lists, which leave out the hosts that have none.
  for (const text of read(join(SDK, 'config/hostIds.ts')).split('export const ').slice(1)) {
    const [list] = /^\w+/.exec(text)!;
    const isTheirs = config[list as keyof typeof config][platform as never] !== undefined;
    if (isTheirs && code.includes(`${list}[`)) used.add(text.match(/settings\.(\w+)/)![1]);
  }
  // What the game itself asks for, whatever its adapter does.
  used.add('gameApi');
  if (config.FarDataSaveList.includes(platform)) used.add('cloudSaveSecret');
  if (platform in config.TaSdkID && !(platform in config.NativePlatform))
    used.add('analyticsId').add('analyticsApi');
  if (minigameHosts[name]?.needsPackageName) used.add('packageName');
  const environment = loadEnv(mode, process.cwd());
  return [...read(join(SDK, 'config/settings.ts')).matchAll(VARIABLE)]
    .filter(([, setting, variable]) => used.has(setting) && !environment[variable!])
    .map(([, , variable]) => variable!);
}

/** The adapter and what it is made of: parts that adapters share, and services of the hosts. */
function filesFrom(file: string, found = new Set<string>()): Set<string> {
  found.add(file);
  for (const [, name] of read(file).matchAll(IMPORT)) {
    const next = `${join(dirname(file), name!)}.ts`;
    const isPart = ['adapter', 'platform'].some((folder) => next.startsWith(join(SDK, folder)));
    if (isPart && !found.has(next)) filesFrom(next, found);
  }
  return found;
}
