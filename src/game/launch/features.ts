/// <reference types="vite/client" />
// Every module of the game, so that prefabs find their components and fights their classes by name. What only some
// players or hosts need comes by itself, like the modes' folders. That of ModeBackpackHero holds the lobby's pages, too:
// only its battle, in `game/` and `view/`, is a mode.
import.meta.glob(
  [
    '../**/*.ts',
    '!../**/*.d.ts',
    '!../launch/**',
    '!../language/traditional.ts',
    '!../module/Mode*/**',
    '!../module/duels/**',
    '!../module/smallModes/**',
    '!../module/test/**',
    '!../sdk/QuorinSdk/adapter/**',
    '!../sdk/QuorinSdk/platform/**',
  ],
  { eager: true },
);
import.meta.glob(
  [
    '../module/ModeBackpackHero/**/*.ts',
    '!../module/ModeBackpackHero/game/**',
    '!../module/ModeBackpackHero/view/**',
    '!../**/*.d.ts',
  ],
  { eager: true },
);

export { ModuleLauncher } from './ModuleLauncher';
export { openFirstView } from './openFirstView';
export { SdkLauncher } from './SdkLauncher';
