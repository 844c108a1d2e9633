import type { Manager } from '#game/manager/Manager';

/**
 * The object `Manager`, which provides the shared services. It depends on this framework, so it registers itself here
 * instead of being imported.
 */
export let gameManager: typeof Manager;

export function setGameManager(manager: typeof Manager): void {
  gameManager = manager;
}
