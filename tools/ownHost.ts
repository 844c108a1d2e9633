import { existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { loadEnv, type Plugin, runnerImport } from 'vite';
import type { EPlatform } from '../src/game/sdk/QuorinSdk/EPlatform';

const SDK = 'src/game/sdk/QuorinSdk';
const BROWSER = 'WEB_DEV';

type Names<Module> = { module: Module };

interface OwnHost {
  /** Its name in `EPlatform`, and the number there. */
  name: string;
  platform: EPlatform;
  /** The file of its adapter. */
  adapter: string;
  config: typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig');
}

/**
 * The host that a build is for. `VITE_PLATFORM` names it, in the environment or in the mode's own file of settings; a
 * mode that bears a host's name needs no more. A host that isn't there is refused.
 */
export async function findHost(mode: string): Promise<OwnHost> {
  const { module: platforms }: Names<typeof import('../src/game/sdk/QuorinSdk/EPlatform')> =
    await runnerImport(`/${SDK}/EPlatform.ts`);
  const { module: config }: Names<typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig')> =
    await runnerImport(`/${SDK}/config/SdkConfig.ts`);
  const { EPlatform } = platforms;

  const name = loadEnv(mode, process.cwd()).VITE_PLATFORM || (mode in EPlatform ? mode : BROWSER);
  const numberOf = (host: string) => EPlatform[host as keyof typeof EPlatform];
  const adapterOf = (host: string) => {
    const file = resolve(`${SDK}/adapter/${config.SdkClass[numberOf(host)]}.ts`);
    return existsSync(file) ? file : undefined;
  };
  const adapter = adapterOf(name);
  if (!adapter) {
    const hosts = Object.keys(EPlatform).filter(adapterOf);
    throw new Error(`VITE_PLATFORM: there is no adapter for "${name}", only for ${hosts.join(', ')}`);
  }
  return { name, platform: numberOf(name), adapter, config };
}

/** A build serves one host: `#host` is its adapter, and no other's comes along. */
export async function ownHost(mode: string): Promise<Plugin> {
  const { name, adapter } = await findHost(mode);
  // The game reads it, too.
  process.env.VITE_PLATFORM = name;
  return { name: 'own-host', config: () => ({ resolve: { alias: { '#host': adapter } } }) };
}
