import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/** What the device keeps for accounts that aren't playing: `account/<who>/<key>`. */
const SHELF = 'account/';

/** It belongs to nobody's save but its owner's. */
export const isShelved = (key: string): boolean => key.startsWith(SHELF);

const isRecord = (key: string): boolean => key.endsWith(StorageID.UserData);

/** Empty counts as nothing. It is not removed: some hosts do that later, when something new may stand there. */
const forget = (key: string): void => quorinSdk.setStorageItem(key, '');

/**
 * Another account plays on this device: whatever is stored is set aside for the one it belongs to, and what was set aside
 * for this one comes back. The player record, which names the owner, leaves last and comes first, so that the next login
 * can go on where a game was cut off. False when nothing had to move.
 */
export function changeAccount(owner: string, player: string): boolean {
  const shelf = `${SHELF}${player}/`;
  const shelved: string[] = [];
  quorinSdk.forEachStorage((key) => {
    if (key.startsWith(shelf) && quorinSdk.getStorageItem(key)) shelved.push(key);
  });
  // Without an owner it is the player's own, unless he has left more here himself.
  const isOthers = owner !== player && (owner !== '' || shelved.length > 0);
  if (isOthers) {
    const own = Object.entries(StorageManager.instance.getAll());
    for (const [key, value] of own.sort(([a], [b]) => Number(isRecord(a)) - Number(isRecord(b)))) {
      quorinSdk.setStorageItem(`${SHELF}${owner}/${key}`, value);
      forget(key);
    }
  }
  for (const key of shelved.sort((a, b) => Number(isRecord(b)) - Number(isRecord(a)))) {
    quorinSdk.setStorageItem(key.slice(shelf.length), quorinSdk.getStorageItem(key)!);
    forget(key);
  }
  return isOthers || shelved.length > 0;
}
