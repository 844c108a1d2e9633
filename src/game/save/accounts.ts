import { host, log, storage } from '#engine';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { parseFields } from '#game/vo/kinds';

/*
 * Several players may share a device. The first one's entries stand under their plain keys, everybody else's under keys that
 * begin with his name. They are never moved, so a device that fails in between can't tear a game apart.
 */

/** Who played last. */
const LAST = 'dragonPlayer';

/** Under which name the player's entries stand; empty for the first player's. Fails if the device can't be read. */
export function placeOf(player: string): string {
  if (!player) return '';
  const first = playerAt('');
  // A game that belongs to nobody yet becomes that of the first player whom the host names.
  const isFirst = first === player || (!first && !playerAt(player));
  return isFirst ? '' : player;
}

/** Whose game goes on when the host names nobody; empty for the first player's. */
export function lastPlayer(): string {
  const last = host.store.get(LAST);
  return last && at(last, () => quorinSdk.getStorageItem(StorageID.UserData)) ? last : '';
}

export function rememberPlayer(player: string): void {
  try {
    host.store.set(LAST, player);
  } catch (error) {
    log.warn('The device could not note who plays', error);
  }
}

/** Lets the next start open this player's game, even if the host names him late again. */
export function openNext(player: string): void {
  rememberPlayer(player);
  try {
    at(placeOf(player), () => {
      if (quorinSdk.getStorageItem(StorageID.UserData)) return;
      // His first login is still to come, and counts itself.
      quorinSdk.setStorageItem(StorageID.UserData, JSON.stringify({ openId: player, loginCount: -1 }));
    });
  } catch (error) {
    log.warn('The device has no place for another player', error);
  }
}

/** Whom the player record there names. */
const playerAt = (place: string): string =>
  at(place, () => String(parseFields(quorinSdk.getStorageItem(StorageID.UserData)).openId ?? ''));

function at<T>(place: string, look: () => T): T {
  const { owner } = storage;
  storage.owner = place;
  try {
    return look();
  } finally {
    storage.owner = owner;
  }
}
