import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { StorageID } from '#game/StorageID';
import { type JsonObject, parseJsonObject } from '#game/vo/fields';
import type { Entries } from './device';

/** Fields that change at each login or with time, by the key of their entry. 'all' stands for the whole entry. */
const FIELDS_NOT_COUNTED_AS_PROGRESS: Record<string, readonly (string | number)[] | 'all' | undefined> = {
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
    // The beginner guide ends when the game is started for the second time.
    'guideIndex',
  ],
  [StorageID.VIruRiza]: [CurrencyConfigDefine.Energy],
  // The daily offers are selected when the shop opens for the first time.
  bph_shopGoodspck: 'all',
  saveShopList: 'all',
};

/** Returns whether the player has neither earned nor spent anything between two snapshots. */
export function isProgressUnchanged(before: Entries, now: Entries): boolean {
  return [...before.keys(), ...now.keys()].every((key) =>
    hasSameProgress(key, before.get(key), now.get(key)),
  );
}

function hasSameProgress(key: string, before?: string | number, now?: string | number): boolean {
  const ignored = FIELDS_NOT_COUNTED_AS_PROGRESS[key];
  if (before === now || ignored === 'all') return true;
  if (!ignored) return false;
  const [old, recent] = [parseJsonObject(before), parseJsonObject(now)];
  // Energy increases with time, but only decreases if the player spends it.
  if (getEnergy(recent) < getEnergy(old)) return false;
  const serialize = (fields: JsonObject) =>
    JSON.stringify(fields, (name, value) =>
      ignored.some((field) => String(field) === name) ? undefined : value,
    );
  return serialize(old) === serialize(recent);
}

const getEnergy = (bag: JsonObject): number =>
  Number((bag[CurrencyConfigDefine.Energy] as { num?: number } | undefined)?.num ?? 0);
