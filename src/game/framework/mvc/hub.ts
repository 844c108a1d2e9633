import type { Manager } from '#game/manager/Manager';

/**
 * The object `Manager`, which provides the shared services. It depends on this framework, so it registers itself here
 * instead of being imported.
 */
export let hub: typeof Manager;

export function registerHub(manager: typeof Manager): void {
  hub = manager;
}
