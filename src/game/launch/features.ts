/// <reference types="vite/client" />
// Imports all modules of the game, so that prefabs and fights can look up their classes by name. Code that only some
// players or platforms need, such as the game modes, is loaded separately.
import.meta.glob(
  [
    '../**/*.ts',
    '!../**/*.d.ts',
    '!../launch/**',
    '!../language/traditional.ts',
    '!../module/Mode*/**',
    '!../module/duels/**',
    '!../module/miniGames/**',
    '!../module/test/**',
    '!../sdk/QuorinSdk/adapter/**',
    '!../sdk/QuorinSdk/platform/**',
  ],
  { eager: true },
);

export { ModuleLauncher } from './ModuleLauncher';
export { openRequestedLevelOrLobby } from './openRequestedLevelOrLobby';
export { SdkLauncher } from './SdkLauncher';
