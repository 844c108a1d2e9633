import type { FightWorld } from './FightWorld';

export type World = FightWorld;

/** The current fight, or null in the lobby. */
export let mgr: FightWorld | null = null;

export function setCurrentWorld(world: FightWorld): void {
  mgr = world;
}

export function clearWorldIfCurrent(world: FightWorld): void {
  if (mgr === world) mgr = null;
}
