import type { Node } from '#engine';

/** What the screens around a fight read of the running world. */
export interface World {
  readonly topUINode: Node;
  readonly botEffectNode: Node;
  readonly gameSpeed: number;
  /** Ad coupons that this fight may spend. */
  readonly adcoupons: number;
}

/** The running fight; null in the lobby. */
export let mgr: World | null = null;

export function enterWorld(world: World): void {
  mgr = world;
}

export function leaveWorld(world: World): void {
  if (mgr === world) mgr = null;
}
