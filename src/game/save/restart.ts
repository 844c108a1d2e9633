import { host, log } from '#engine';
import { offerNewPage } from '#game/manager/ui/offerNewPage';

/** When the game last restarted by itself, and for whom. */
const NOTE = 'dragonAnew';
/** In ms. */
const TEN_MINUTES = 600_000;

/**
 * Loads the page again, so that the game begins with what is stored by now. On a device that fails at every start this would
 * never end, so the second time within ten minutes the player is asked.
 */
export function restart(player: string): void {
  if (isFirst(player)) host.reload();
  else offerNewPage();
}

/** Whether the game has not restarted for this player lately, and the next page will know that it has now. */
function isFirst(player: string): boolean {
  try {
    const now = host.now();
    const last = host.store.get(NOTE) ?? '';
    // Somebody without a name may be the same player.
    const isHis = !player || last.endsWith(' ') || last.endsWith(` ${player}`);
    if (isHis && Math.abs(now - Number.parseFloat(last)) < TEN_MINUTES) return false;
    const note = `${now} ${player}`;
    host.store.set(NOTE, note);
    return host.store.get(NOTE) === note;
  } catch (error) {
    log.warn('The device could not note that the game restarts', error);
    return false;
  }
}
