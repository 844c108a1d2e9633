import { resolve } from 'node:path';
import { type Plugin, runnerImport } from 'vite';

type Config = typeof import('../src/game/sdk/QuorinSdk/config/SdkConfig');

const SDK = 'src/game/sdk/QuorinSdk';

/** A build serves one host: `#host` is its adapter, and no other's comes along. */
export function ownHost(): Plugin {
  return {
    name: 'own-host',
    async config() {
      const { module } = await runnerImport<Config>(`/${SDK}/config/SdkConfig.ts`);
      return { resolve: { alias: { '#host': resolve(`${SDK}/adapter/${module.ownAdapter}.ts`) } } };
    },
  };
}
