import { existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { loadEnv, type Plugin, runnerImport } from 'vite';
import type { EPlatform } from '../src/game/sdk/QuorinSdk/EPlatform';

const SDK_FOLDER = 'src/game/sdk/QuorinSdk';
const DEFAULT_PLATFORM = 'WEB_DEV';

type ImportedModule<Module> = { module: Module };

interface BuildPlatform {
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
export async function findBuildPlatform(mode: string): Promise<BuildPlatform> {
  const { module: platforms }: ImportedModule<typeof import('../src/game/sdk/QuorinSdk/EPlatform')> =
    await runnerImport(`/${SDK_FOLDER}/EPlatform.ts`);
  const { module: config }: ImportedModule<typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig')> =
    await runnerImport(`/${SDK_FOLDER}/config/SdkConfig.ts`);
  const { EPlatform } = platforms;

  const name = loadEnv(mode, process.cwd()).VITE_PLATFORM || (mode in EPlatform ? mode : DEFAULT_PLATFORM);
  const getPlatform = (platformName: string) => EPlatform[platformName as keyof typeof EPlatform];
  const findAdapter = (platformName: string) => {
    const file = resolve(`${SDK_FOLDER}/adapter/${config.SdkClass[getPlatform(platformName)]}.ts`);
    return existsSync(file) ? file : undefined;
  };
  const adapterPath = findAdapter(name);
  if (!adapterPath) {
    const className = config.SdkClass[getPlatform(name)];
    if (className)
      throw new Error(`${name} needs an adapter: ${SDK_FOLDER}/adapter/${className}.ts doesn't exist`);
    const availablePlatforms = Object.keys(EPlatform).filter(findAdapter);
    throw new Error(
      `SdkClass in ${SDK_FOLDER}/config/SdkConfig.ts has no platform "${name}". The game can be built for ${availablePlatforms.join(', ')}`,
    );
  }
  return { name, platform: getPlatform(name), adapterPath, config };
}

/** Makes `#platform` an alias for the adapter of the build's platform, so that the build contains no other adapter. */
export async function platformPlugin(mode: string): Promise<Plugin> {
  const { name, adapterPath } = await findBuildPlatform(mode);
  // The game's own code reads this variable, too.
  process.env.VITE_PLATFORM = name;
  return { name: 'platform-adapter', config: () => ({ resolve: { alias: { '#platform': adapterPath } } }) };
}
