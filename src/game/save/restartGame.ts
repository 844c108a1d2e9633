import { host, log } from '#engine';
import { offerNewPage } from '#game/manager/ui/offerNewPage';

/** Time of the last restart in ms, and the player's name. */
const LAST_RESTART_KEY = 'dragonAnew';
const TEN_MINUTES_MS = 600_000;

/**
 * Reloads the page, so that the game starts with what is stored now. If it has already done so within ten minutes, it
 * asks the player first. Otherwise, it would restart forever on a device that fails at each start.
 */
export function restartGame(player: string): void {
  if (isFirstRestart(player)) host.reload();
  else offerNewPage();
}

/** Returns false also if this restart can't be stored, because the next page wouldn't know about it. */
function isFirstRestart(player: string): boolean {
  try {
    const now = host.now();
    const last = host.store.get(LAST_RESTART_KEY) ?? '';
    // A player whom the host didn't identify may be the same one.
    const isSamePlayer = !player || last.endsWith(' ') || last.endsWith(` ${player}`);
    if (isSamePlayer && Math.abs(now - Number.parseFloat(last)) < TEN_MINUTES_MS) return false;
    const restart = `${now} ${player}`;
    host.store.set(LAST_RESTART_KEY, restart);
    return host.store.get(LAST_RESTART_KEY) === restart;
  } catch (error) {
    log.warn("The device couldn't store that the game restarts", error);
    return false;
  }
}
