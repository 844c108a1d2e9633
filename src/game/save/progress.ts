import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { getRecordKey, InventoryFlag, StorageID } from '#game/StorageID';
import type { StoredValue } from '#game/sdk/QuorinSdk/BaseSdk';
import { isJsonObject, parseJsonObject } from '#game/vo/fields';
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
    'energy_refreshCd',
    // This counter increases whenever a backpack battle opens, even if the player only continues a saved one.
    'gameCount',
    // The beginner guide ends when the game is started for the second time.
    'guideIndex',
    // Claimed codes are removed when the view for recommendation codes opens on a later day.
    'recommendCode',
  ],
  // Douyin may report at each start that the device has a shortcut to the game.
  [StorageID.VIruRiza]: [CurrencyConfigDefine.Energy, InventoryFlag.DouyinDesktopShortcut],
  // The position of new equipment is only set when the game is started again.
  UserEquipPack: ['sort'],
  // Chapters that an update has added are unlocked when the game is started.
  [getRecordKey('ModeChainsLevel')]: ['lvIdUnlock'],
  [getRecordKey('MBack')]: ['lvIdUnlock'],
  // This record only contains the times when the player left levels of Horde Defense.
  [getRecordKey('TideDefend')]: 'all',
  // These counters are reset every day.
  bph_dailyAdpackpack: 'all',
  // These flags are reset when the view for gift codes opens for the first time on a day.
  SaveServerTime: 'all',
  isGetCodeDay: 'all',
  isGetCodeWeek: 'all',
  // The daily offers are selected when the shop opens for the first time.
  bph_shopGoodspck: 'all',
  saveShopList: 'all',
};

/** Fields of records that are reset every day. When the player uses them, something else changes, too. */
const DAILY_FIELDS = ['dailyData', 'activityList'];

/** Returns whether the player has neither earned nor spent anything between two snapshots. */
export function isProgressUnchanged(before: Entries, now: Entries): boolean {
  return [...before.keys(), ...now.keys()].every((key) =>
    hasSameProgress(key, before.get(key), now.get(key)),
  );
}

function hasSameProgress(key: string, before?: StoredValue, now?: StoredValue): boolean {
  const ignored = FIELDS_NOT_COUNTED_AS_PROGRESS[key] ?? [];
  if (before === now || ignored === 'all') return true;
  // Energy increases with time, but only decreases if the player spends it.
  if (getEnergy(now) < getEnergy(before)) return false;
  const ignoredNames = new Set([...DAILY_FIELDS, ...ignored.map(String)]);
  const getProgress = (value?: StoredValue) => {
    try {
      return JSON.stringify(
        JSON.parse(String(value), (name, part) =>
          ignoredNames.has(name) || isUnused(part) ? undefined : part,
        ),
      );
    } catch {
      return value;
    }
  };
  return getProgress(before) === getProgress(now);
}

/**
 * Returns whether the player hasn't used a field with this value yet. It then counts as missing, because an update may
 * have added it since the other snapshot.
 */
const isUnused = (value: unknown): boolean =>
  !value ||
  (Array.isArray(value) && value.length === 0) ||
  (isJsonObject(value) && Object.keys(value).length === 0);

const getEnergy = (bag?: StoredValue): number =>
  Number((parseJsonObject(bag)[CurrencyConfigDefine.Energy] as { num?: number } | undefined)?.num ?? 0);
