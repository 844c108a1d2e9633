/// <reference types="vite/client" />
// Every module of the game, so that prefabs find their components and fights their classes by name; what only some
// players or hosts need comes by itself.
import.meta.glob(
  [
    '../**/*.ts',
    '!../**/*.d.ts',
    '!../launch/*.ts',
    '!../language/traditional.ts',
    '!../sdk/QuorinSdk/adapter/*.ts',
  ],
  { eager: true },
);

export { ModuleLauncher } from './ModuleLauncher';
export { openAskedLevel } from './openAskedLevel';
export { SdkLauncher } from './SdkLauncher';
