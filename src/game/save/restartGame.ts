import { log, platform } from '#engine';
import { offerPageReload } from '#game/manager/ui/offerPageReload';

/** Storage key for the time of the last restart in ms, together with the player's ID. */
const LAST_RESTART_STORAGE_KEY = 'dragonAnew';
const MIN_RESTART_INTERVAL_MS = 600_000;

/**
 * Reloads the page, so that the game starts with the data that is stored now. If the last restart was less than ten
 * minutes ago, the player is asked first. Otherwise, the game would restart forever on a device that fails at each
 * start.
 */
export function restartGame(player: string): void {
  if (recordRestartIfAllowed(player)) platform.reload();
  else offerPageReload();
}

/** Stores the time of this restart. Returns false if that fails or if the last restart was too recent. */
function recordRestartIfAllowed(player: string): boolean {
  try {
    const now = platform.now();
    const last = platform.store.get(LAST_RESTART_STORAGE_KEY) ?? '';
    // If the player is unknown now or was unknown at the last restart, assume that it is the same player.
    const isSamePlayer = !player || last.endsWith(' ') || last.endsWith(` ${player}`);
    if (isSamePlayer && Math.abs(now - Number.parseFloat(last)) < MIN_RESTART_INTERVAL_MS) return false;
    const restart = `${now} ${player}`;
    platform.store.set(LAST_RESTART_STORAGE_KEY, restart);
    return platform.store.get(LAST_RESTART_STORAGE_KEY) === restart;
  } catch (error) {
    log.warn("The device couldn't store that the game restarts", error);
    return false;
  }
}
