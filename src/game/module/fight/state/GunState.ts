export * as GunState from './gunStates';
