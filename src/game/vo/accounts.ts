import { storage } from '#engine';
import { StorageID } from '#game/StorageID';
import type { BaseSdk, StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

type Store = Pick<BaseSdk, 'getStorageItem' | 'setStorageItem' | 'forEachStorage'>;

/** What the device keeps for accounts that aren't playing: `account/<who>/<key>`. */
const SHELF = 'account/';

/** Some hosts have a storage of their own; a few lists and scores stay in the engine's all the same. */
const ENGINE: Store = {
  getStorageItem: storage.getItem,
  setStorageItem: storage.setItem,
  forEachStorage: storage.forEach,
};

/** It belongs to nobody's save but its owner's. */
export const isShelved = (key: string): boolean => key.startsWith(SHELF);

const recordLast = (a: string, b: string): number => Number(isRecord(a)) - Number(isRecord(b));
const isRecord = (key: string): boolean => key.endsWith(StorageID.UserData);

/**
 * Another account plays on this device: whatever is stored is set aside for the one it belongs to, and what was set aside
 * for this one comes back. The player record, which names the owner, leaves last and comes first, so that the next login
 * can go on where a game was cut off. False when nothing had to move.
 */
export function changeAccount(owner: string, player: string): boolean {
  const shelf = `${SHELF}${player}/`;
  // Without an owner it is the player's own, unless he has left more here himself.
  const isOthers = owner !== player && (owner !== '' || keysOf(quorinSdk, shelf).length > 0);
  let hasMoved = isOthers;
  for (const store of quorinSdk.sdk.hasOwnStorage ? [quorinSdk, ENGINE] : [quorinSdk]) {
    const shelved = keysOf(store, shelf).sort((a, b) => recordLast(b, a));
    if (isOthers) {
      const own = keysOf(store).filter((key) => !isShelved(key));
      for (const key of own.sort(recordLast)) move(store, key, `${SHELF}${owner}/${key}`);
    }
    for (const key of shelved) move(store, key, key.slice(shelf.length));
    hasMoved ||= shelved.length > 0;
  }
  return hasMoved;
}

/** Of everything that is there. */
function keysOf(store: Store, beginning = ''): string[] {
  const keys: string[] = [];
  store.forEachStorage((key) => {
    if (key.startsWith(beginning) && store.getStorageItem(key)) keys.push(key);
  });
  return keys;
}

/** Empty counts as nothing. The old place is not removed: some hosts do that later, when something new may stand there. */
function move(store: Store, from: string, to: string): void {
  store.setStorageItem(to, store.getStorageItem(from) as StoredValue);
  store.setStorageItem(from, '');
}
