import type { Manager } from '#game/manager/Manager';

/** The service hub as the framework sees it. The hub stands on the framework, so it plugs itself in here. */
export let hub: typeof Manager;

export function plugIn(manager: typeof Manager): void {
  hub = manager;
}
