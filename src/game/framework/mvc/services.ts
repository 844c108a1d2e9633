import type { Manager } from '#game/manager/Manager';

/**
 * The object `Manager`, which provides the shared services. It depends on this framework, so it registers itself here
 * instead of being imported.
 */
export let services: typeof Manager;

export function setServices(manager: typeof Manager): void {
  services = manager;
}
