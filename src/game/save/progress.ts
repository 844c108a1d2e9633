import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { StorageID } from '#game/StorageID';
import { type Fields, parseFields } from '#game/vo/kinds';
import type { Entries } from './device';

/** What every login writes, or time changes, without the player: some fields of an entry, or all of it. */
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

/** Whether the player has neither earned nor spent anything between two snapshots of his game. */
export function isSameProgress(before: Entries, now: Entries): boolean {
  return [...before.keys(), ...now.keys()].every((key) => isSame(key, before.get(key), now.get(key)));
}

/** Whether an entry differs at most by what changes without the player. Energy grows by itself, but only he can spend it. */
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
