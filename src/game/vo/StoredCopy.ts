import { storage } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { type Fields, parseFields } from './kinds';
import { isWritingPage } from './writingPage';

type Entries = ReadonlyMap<string, string | number>;

/** What each login writes and what time alone changes, by the entry in which it stands: some fields, or all of it. */
const BY_ITSELF: Record<string, readonly (string | number)[] | 'all' | undefined> = {
  [StorageID.UserData]: [
    'loginCount',
    'loginDay',
    'day',
    'dayDate',
    'saveDataTime',
    'shop_refreshTimestamp',
    'shop_refreshCd',
    'shop_refreshCount',
    'shopRefreshList',
    'energy_refreshCd',
    // It ends with a player's first run.
    'guideIndex',
  ],
  [StorageID.VIruRiza]: [CurrencyConfigDefine.Energy],
  // The day's offers are drawn when the shop is first seen.
  bph_shopGoodspck: 'all',
  saveShopList: 'all',
};

/**
 * All that the browser held when this page stored something last. Another page may write over it, and the player may empty
 * the storage while the game is open.
 */
export class StoredCopy {
  entries: Entries = new Map();
  private isDue = false;

  /** The player record has gone, and everything with it. */
  get isLost(): boolean {
    return this.entries.has(StorageID.UserData) && storage.getItem(StorageID.UserData) === null;
  }

  /** Whether the player has earned and spent nothing since, on whatever page. */
  get isUpToDate(): boolean {
    const now = readAll();
    if (!this.entries.has(StorageID.UserData)) return false;
    const keys = [...this.entries.keys(), ...now.keys()];
    return keys.every((key) => isSame(key, this.entries.get(key), now.get(key)));
  }

  /**
   * Takes it when everything is stored that is being stored now, unless that is another page's by then, or was emptied:
   * the next save brings all of it back. Nobody shares or empties the storage of a host or an app, and there it is slow to
   * read.
   */
  renew(): void {
    if (this.isDue || !quorinSdk.isWebDev) return;
    this.isDue = true;
    queueMicrotask(() => {
      this.isDue = false;
      if (isWritingPage() && !this.isLost) this.entries = readAll();
    });
  }

  clear(): void {
    this.entries = new Map();
  }
}

function readAll(): Entries {
  const all = new Map<string, string | number>();
  try {
    storage.forEach((key, value) => void all.set(key, value));
  } catch {
    // What can't be read can't be compared or stored again, either.
    all.clear();
  }
  return all;
}

/** Whether two states of an entry differ by a login at most. Energy has grown meanwhile, unless it was spent. */
function isSame(key: string, before?: string | number, now?: string | number): boolean {
  const fields = BY_ITSELF[key];
  if (before === now || fields === 'all') return true;
  if (!fields) return false;
  const [old, recent] = [parseFields(before), parseFields(now)];
  if (energyIn(recent) < energyIn(old)) return false;
  const rest = (all: Fields) =>
    JSON.stringify(all, (name, value) =>
      fields.some((field) => String(field) === name) ? undefined : value,
    );
  return rest(old) === rest(recent);
}

const energyIn = (bag: Fields): number =>
  Number((bag[CurrencyConfigDefine.Energy] as { num?: number } | undefined)?.num ?? 0);
