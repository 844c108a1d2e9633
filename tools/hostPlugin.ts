import { existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { loadEnv, type Plugin, runnerImport } from 'vite';
import type { EPlatform } from '../src/game/sdk/QuorinSdk/EPlatform';

const SDK_FOLDER = 'src/game/sdk/QuorinSdk';
const DEFAULT_HOST = 'WEB_DEV';

type ImportedModule<Module> = { module: Module };

interface HostInfo {
  /** The platform's name in `EPlatform`. */
  name: string;
  /** The platform's number in `EPlatform`. */
  platform: EPlatform;
  /** Path of the platform's adapter. */
  adapterPath: string;
  config: typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig');
}

/**
 * Returns the platform (such as WeChat) for which the game is built. `VITE_PLATFORM` names it, either in the
 * environment or in the settings file of the build mode. Without this variable, the mode itself can have the name of a
 * platform. Throws if there is no such platform.
 */
export async function findHost(mode: string): Promise<HostInfo> {
  const { module: platforms }: ImportedModule<typeof import('../src/game/sdk/QuorinSdk/EPlatform')> =
    await runnerImport(`/${SDK_FOLDER}/EPlatform.ts`);
  const { module: config }: ImportedModule<typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig')> =
    await runnerImport(`/${SDK_FOLDER}/config/SdkConfig.ts`);
  const { EPlatform } = platforms;

  const name = loadEnv(mode, process.cwd()).VITE_PLATFORM || (mode in EPlatform ? mode : DEFAULT_HOST);
  const getPlatform = (platformName: string) => EPlatform[platformName as keyof typeof EPlatform];
  const findAdapter = (platformName: string) => {
    const file = resolve(`${SDK_FOLDER}/adapter/${config.SdkClass[getPlatform(platformName)]}.ts`);
    return existsSync(file) ? file : undefined;
  };
  const adapterPath = findAdapter(name);
  if (!adapterPath) {
    const hosts = Object.keys(EPlatform).filter(findAdapter);
    throw new Error(`VITE_PLATFORM: there is no adapter for "${name}", only for ${hosts.join(', ')}`);
  }
  return { name, platform: getPlatform(name), adapterPath, config };
}

/** Makes `#host` an alias for the adapter of the build's platform, so that the build contains no other adapter. */
export async function hostPlugin(mode: string): Promise<Plugin> {
  const { name, adapterPath } = await findHost(mode);
  // The game's own code reads this variable, too.
  process.env.VITE_PLATFORM = name;
  return { name: 'platform-adapter', config: () => ({ resolve: { alias: { '#host': adapterPath } } }) };
}
