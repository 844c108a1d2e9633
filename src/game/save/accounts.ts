import { log, platform, storage } from '#engine';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { parseJsonObject } from '#game/vo/fields';

/*
 * Several players may share a device. The first player's entries have plain keys, and the keys of all others begin with
 * the player's name (see `storage.owner`). Entries never move, so a device that fails can't split up a save.
 */

/** Key under which the device stores the ID of the last player. */
const LAST_PLAYER_KEY = 'dragonPlayer';
/** Key under which the device stores the ID of the first player again, in case the first player's record is damaged. */
const FIRST_PLAYER_KEY = 'dragonFirstPlayer';

/**
 * Returns the value of `storage.owner` that selects a player's entries. It is empty for the first player on the device.
 * Throws an error if the device can't be read.
 */
export function getStorageOwner(player: string): string {
  if (!player) return '';
  let firstPlayer: string;
  try {
    firstPlayer = readFirstPlayerId();
  } catch (error) {
    // The first player's record may never be readable again. The others have to find their entries all the same.
    if (hasStoredPlayerRecord(player)) return player;
    throw error;
  }
  // A save without a player is assigned to the first player that the platform identifies.
  const isFirst = firstPlayer === player || (!firstPlayer && !readPlayerId(player));
  return isFirst ? '' : player;
}

/**
 * Returns the ID of the last player, whose save is opened if the platform doesn't identify anyone. Returns an empty
 * string if that was the first player on the device.
 */
export function getLastPlayerId(): string {
  const last = platform.store.get(LAST_PLAYER_KEY);
  return last && withStorageOwner(last, () => quorinSdk.getStorageItem(StorageID.UserData)) ? last : '';
}

export const setLastPlayerId = (player: string): void => storePlayerId(LAST_PLAYER_KEY, player);

function storePlayerId(key: string, player: string): void {
  try {
    platform.store.set(key, player);
  } catch (error) {
    log.warn("The device couldn't store who plays", error);
  }
}

/** Makes the next start open this player's save, even if the platform doesn't identify the player in time. */
export function switchToPlayerAtNextStart(player: string): void {
  setLastPlayerId(player);
  try {
    withStorageOwner(getStorageOwner(player), () => {
      if (quorinSdk.getStorageItem(StorageID.UserData)) return;
      // The next start increases `loginCount` to 0, which means that this is the player's first login.
      quorinSdk.setStorageItem(StorageID.UserData, JSON.stringify({ openId: player, loginCount: -1 }));
    });
  } catch (error) {
    log.warn("The device couldn't create a save for another player", error);
  }
}

/** Returns whether the device lists a player record under this player's name. It doesn't have to be readable. */
const hasStoredPlayerRecord = (player: string): boolean =>
  withStorageOwner(player, () => {
    let isListed = false;
    quorinSdk.forEachStorage((key) => {
      isListed ||= key === StorageID.UserData;
    });
    return isListed;
  });

/**
 * Returns the ID of the first player on this device, or an empty string if there is none yet. Throws an error if it can't
 * be read.
 */
function readFirstPlayerId(): string {
  try {
    const player = readPlayerId('');
    if (player) storePlayerId(FIRST_PLAYER_KEY, player);
    return player || (platform.store.get(FIRST_PLAYER_KEY) ?? '');
  } catch (error) {
    const player = platform.store.get(FIRST_PLAYER_KEY);
    if (player) return player;
    throw error;
  }
}

/** Returns the player ID from the player record that is stored for this `storage.owner`. */
const readPlayerId = (owner: string): string =>
  withStorageOwner(owner, () =>
    String(parseJsonObject(quorinSdk.getStorageItem(StorageID.UserData)).openId ?? ''),
  );

/** Runs an action with a different `storage.owner`, which selects the player whose entries are read and written. */
function withStorageOwner<T>(owner: string, action: () => T): T {
  const previous = storage.owner;
  storage.owner = owner;
  try {
    return action();
  } finally {
    storage.owner = previous;
  }
}
