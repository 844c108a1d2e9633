import { existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { loadEnv, type Plugin, runnerImport } from 'vite';

const SDK = 'src/game/sdk/QuorinSdk';
const BROWSER = 'WEB_DEV';

type Names<Module> = { module: Module };

/**
 * A build serves one host: `#host` is its adapter, and no other's comes along. `VITE_PLATFORM` names the host, in the
 * environment or in the mode's own file of settings; a mode that bears a host's name needs no more. A host that isn't
 * there is refused.
 */
export async function ownHost(mode: string): Promise<Plugin> {
  const { module: platforms }: Names<typeof import('../src/game/sdk/QuorinSdk/EPlatform')> =
    await runnerImport(`/${SDK}/EPlatform.ts`);
  const { module: config }: Names<typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig')> =
    await runnerImport(`/${SDK}/config/SdkConfig.ts`);
  const { EPlatform } = platforms;

  const name = loadEnv(mode, process.cwd()).VITE_PLATFORM || (mode in EPlatform ? mode : BROWSER);
  const adapterOf = (host: string) => {
    const file = resolve(`${SDK}/adapter/${config.SdkClass[EPlatform[host as keyof typeof EPlatform]]}.ts`);
    return existsSync(file) ? file : undefined;
  };
  const adapter = adapterOf(name);
  if (!adapter) {
    const hosts = Object.keys(EPlatform).filter(adapterOf);
    throw new Error(`VITE_PLATFORM: there is no adapter for "${name}", only for ${hosts.join(', ')}`);
  }
  // The game reads it, too.
  process.env.VITE_PLATFORM = name;
  return { name: 'own-host', config: () => ({ resolve: { alias: { '#host': adapter } } }) };
}
