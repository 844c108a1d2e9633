import type { FightWorld } from './FightWorld';

export type World = FightWorld;

/** The running fight; null in the lobby. */
export let mgr: FightWorld | null = null;

export function enterWorld(world: FightWorld): void {
  mgr = world;
}

export function leaveWorld(world: FightWorld): void {
  if (mgr === world) mgr = null;
}
