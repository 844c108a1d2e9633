import { host, log, system } from '#engine';
import { StorageManager } from '#game/manager/StorageManager';
import { offerNewPage } from '#game/manager/ui/offerNewPage';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/*
 * Two pages of one browser share what is stored, and each knows only what was there when it started. So one of them
 * writes: the one that the player came to last.
 */

/** Beside the game's own entries, which the player may clear. */
const WRITER = 'dragonPage';
/** When a page last began anew by itself, and for whom, there, too. */
const ANEW = 'dragonAnew';
/** In ms: no page does so again for him before. */
const SELDOM = 600_000;

/** Empty until this page has claimed the storage, and where it can't or needn't. */
let self = '';
/** Another page has written since: what this one knows may be out of date. */
let isOutdated = false;
/** It is about to start anew: what it knows has no place in the storage any more. */
let isLeaving = false;
/** The player has been asked for a new page: when he would rather play on, he does. */
let isAsked = false;

function isOthers(): boolean {
  if (self === '') return false;
  try {
    return (host.store.get(WRITER) ?? self) !== self;
  } catch {
    // Nobody could tell then, and whoever stores something mustn't fail for it.
    return false;
  }
}

/** From now on this page writes. The login says so before it reads. */
export function claimWriting(): void {
  const page = `${host.now()}-${host.random()}`;
  self = '';
  isOutdated = isLeaving = isAsked = false;
  // A host or an app has one page, and there each question holds the game up.
  if (!quorinSdk.isWebDev) return;
  try {
    host.store.set(WRITER, page);
    if (host.store.get(WRITER) === page) self = page;
  } catch {
    // A storage that takes no name has no other page's, either.
  }
}

export function isWritingPage(): boolean {
  if (isLeaving) return false;
  if (isOutdated || !isOthers()) return !isOutdated;
  // What was opened behind the page that the player is on has earned nothing yet.
  if (host.isInFront()) claimWriting();
  else isOutdated = true;
  return !isOutdated;
}

/** Starts the game anew, from what is stored by now. What this page knows has no place there any more. */
export function beginAnew(player: string): void {
  isLeaving = true;
  loadAnew(player);
}

/** By itself not again and again, on a device that fails at each start: then the player is asked. */
export function loadAnew(player: string): void {
  if (isAsked) return;
  isAsked = !isFirst(player);
  if (isAsked) offerNewPage();
  else host.reload();
}

/** Whether no page has begun anew for him lately, and the next one will know that this one has. */
function isFirst(player: string): boolean {
  try {
    const now = host.now();
    const last = host.store.get(ANEW) ?? '';
    // Whoever had no name then, or has none yet, may be the same.
    const isHis = !player || last.endsWith(' ') || last.endsWith(` ${player}`);
    if (isHis && Math.abs(now - Number.parseFloat(last)) < SELDOM) return false;
    const note = `${now} ${player}`;
    host.store.set(ANEW, note);
    return host.store.get(ANEW) === note;
  } catch (error) {
    log.warn('The device could not note that the game begins anew', error);
    return false;
  }
}

/** The player comes back: an outdated page loads what the other one has earned, if that is anything at all. */
function comeBack(): void {
  isOutdated ||= isOthers();
  if (!isOutdated || isLeaving) return;
  if (StorageManager.instance.copy.isUpToDate) takeBack();
  else host.reload();
}

/** What this page knows is all that there is: it is stored anew, with what it could not store meanwhile. */
export function takeBack(): void {
  claimWriting();
  StorageManager.instance.storeAll();
}

system.on('show', comeBack);
system.on('focus', comeBack);
