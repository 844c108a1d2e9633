/// <reference types="vite/client" />
// Every module of the game, so that prefabs find their components and fights their classes by name.
import.meta.glob(['../**/*.ts', '!../launch/*.ts', '!../**/*.d.ts'], { eager: true });

export { ModuleLauncher } from './ModuleLauncher';
export { openAskedLevel } from './openAskedLevel';
export { SdkLauncher } from './SdkLauncher';
