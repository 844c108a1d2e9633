import { existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { loadEnv, type Plugin, runnerImport } from 'vite';
import type { EPlatform } from '../src/game/sdk/QuorinSdk/EPlatform';

const SDK_FOLDER = 'src/game/sdk/QuorinSdk';
const DEFAULT_HOST = 'WEB_DEV';

type ImportedModule<Module> = { module: Module };

interface HostInfo {
  /** The host's name in `EPlatform`, and its number there. */
  name: string;
  platform: EPlatform;
  /** Path of the adapter's file. */
  adapter: string;
  config: typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig');
}

/**
 * Returns the host (the platform, such as WeChat) for which the game is built. `VITE_PLATFORM` names it, either in the
 * environment or in the settings file of the mode. It isn't needed if the mode has the name of a host. Throws if there
 * is no such host.
 */
export async function findHost(mode: string): Promise<HostInfo> {
  const { module: platforms }: ImportedModule<typeof import('../src/game/sdk/QuorinSdk/EPlatform')> =
    await runnerImport(`/${SDK_FOLDER}/EPlatform.ts`);
  const { module: config }: ImportedModule<typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig')> =
    await runnerImport(`/${SDK_FOLDER}/config/SdkConfig.ts`);
  const { EPlatform } = platforms;

  const name = loadEnv(mode, process.cwd()).VITE_PLATFORM || (mode in EPlatform ? mode : DEFAULT_HOST);
  const getPlatform = (host: string) => EPlatform[host as keyof typeof EPlatform];
  const findAdapter = (host: string) => {
    const file = resolve(`${SDK_FOLDER}/adapter/${config.SdkClass[getPlatform(host)]}.ts`);
    return existsSync(file) ? file : undefined;
  };
  const adapter = findAdapter(name);
  if (!adapter) {
    const hosts = Object.keys(EPlatform).filter(findAdapter);
    throw new Error(`VITE_PLATFORM: there is no adapter for "${name}", only for ${hosts.join(', ')}`);
  }
  return { name, platform: getPlatform(name), adapter, config };
}

/** Makes `#host` the adapter of the build's host, so that the build contains no other adapter. */
export async function hostPlugin(mode: string): Promise<Plugin> {
  const { name, adapter } = await findHost(mode);
  // The game reads this variable, too.
  process.env.VITE_PLATFORM = name;
  return { name: 'own-host', config: () => ({ resolve: { alias: { '#host': adapter } } }) };
}
