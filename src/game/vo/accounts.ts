import { host, log, storage } from '#engine';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { parseFields } from './kinds';

/*
 * Each account has its own entries on a device, and none is ever moved: a storage that refuses something while accounts
 * change can't tear a game apart.
 */

/** Who played last, beside the game's own entries: his game goes on when the host names nobody. */
const LAST = 'dragonPlayer';

/** From now on the device gives what this player has. Answers his name, or none when it can't tell which place is his. */
export async function openAccount(player: string): Promise<string> {
  // Until it can, he has a place below his name, and takes nothing in another one's.
  storage.owner = player;
  const { instance } = StorageManager;
  // A note that stays unreadable must keep nobody from his game.
  let last: string | null = '';
  await instance.patiently(() => {
    last = host.store.get(LAST);
  });
  const isKnown = await instance.patiently(() => {
    storage.owner = placeOf(player, last);
  });
  if (player && player !== last) rememberPlayer(player);
  return isKnown ? player : '';
}

/** When the host names nobody, the game of him who played last goes on, if he has one here. */
function placeOf(player: string, last: string | null): string {
  if (last === null) as('', bringBack);
  if (player) return ownerFor(player);
  return last && as(last, () => quorinSdk.getStorageItem(StorageID.UserData)) ? ownerFor(last) : '';
}

export function rememberPlayer(player: string): void {
  try {
    host.store.set(LAST, player);
  } catch (error) {
    log.warn('The device could not note who plays', error);
  }
}

/** The next start opens his own game, also when the host names him late again. */
export function makeWayFor(player: string): void {
  rememberPlayer(player);
  try {
    as(player, () => {
      if (quorinSdk.getStorageItem(StorageID.UserData)) return;
      // His first login is still to come, and counts itself.
      quorinSdk.setStorageItem(StorageID.UserData, JSON.stringify({ openId: player, loginCount: -1 }));
    });
  } catch (error) {
    log.warn('The device has no place for another player', error);
  }
}

/**
 * Older versions noted nobody, and moved whole games below their players' names and back. One that was cut off left a part
 * there of him who has the device's own place, and may have gone on without it.
 */
function bringBack(): void {
  const player = playerIn('');
  if (!player) return;
  const left = as(player, allEntries);
  for (const [key, value] of left) quorinSdk.setStorageItem(key, value);
  as(player, () => left.forEach(([key]) => void quorinSdk.removeStorageItem(key)));
}

function allEntries(): [string, StoredValue][] {
  const entries: [string, StoredValue][] = [];
  quorinSdk.forEachStorage((key) => {
    const value = quorinSdk.getStorageItem(key);
    if (value) entries.push([key, value]);
  });
  return entries;
}

/** Under which name the player's entries stand. What belongs to nobody is his, unless he has left more here himself. */
export function ownerFor(player: string): string {
  const first = playerIn('');
  return first === player || (!first && !playerIn(player)) ? '' : player;
}

/** Whose player record is among the entries of an owner; empty without one. Fails when the host can't read it. */
function playerIn(owner: string): string {
  return as(owner, () => String(parseFields(quorinSdk.getStorageItem(StorageID.UserData)).openId ?? ''));
}

function as<T>(owner: string, look: () => T): T {
  const { owner: current } = storage;
  storage.owner = owner;
  try {
    return look();
  } finally {
    storage.owner = current;
  }
}
