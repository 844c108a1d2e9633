import { host, log, storage } from '#engine';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { parseFields } from './kinds';

/*
 * Each account has its own entries on a device, and none is ever moved: a storage that refuses something while accounts
 * change can't tear a game apart.
 */

/** Who played last, beside the game's own entries: his game goes on when the host names nobody. */
const LAST = 'dragonPlayer';

/** From now on the device gives what this player has. */
export function openAccount(player: string): void {
  const name = player || (host.store.get(LAST) ?? '');
  // While nobody can tell whose the device's own place is, he takes nothing there.
  storage.owner = name;
  storage.owner = ownerFor(name);
  if (player) rememberPlayer(player);
}

export function rememberPlayer(player: string): void {
  try {
    if (host.store.get(LAST) !== player) host.store.set(LAST, player);
  } catch (error) {
    log.warn('The device could not note who plays', error);
  }
}

/** Under which name the player's entries stand. What belongs to nobody is his, unless he has left more here himself. */
export function ownerFor(player: string): string {
  const first = playerIn('');
  return first === player || (!first && !playerIn(player)) ? '' : player;
}

/** Whose player record is among the entries of an owner; empty without one. Fails when the host can't read it. */
function playerIn(owner: string): string {
  const { owner: current } = storage;
  storage.owner = owner;
  try {
    return String(parseFields(quorinSdk.getStorageItem(StorageID.UserData)).openId ?? '');
  } finally {
    storage.owner = current;
  }
}
