import { log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { CurrencyConfigRow } from '#game/config/CurrencyConfigCfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { GameSeting } from '#game/GameSeting';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';

/**
 * Maximum number of random fragments that are given at once. The requested number can come from the backend server, and
 * each fragment needs a separate random choice.
 */
const MAX_RANDOM_FRAGMENTS_AT_ONCE = 10_000;

/**
 * General fragments, which don't belong to a specific piece of equipment. Each of them becomes a fragment of a random
 * piece with the same rarity.
 */
export const randomFragment: readonly number[] = [
  CurrencyConfigDefine.Equipfragments,
  CurrencyConfigDefine.BEquipfragments,
  CurrencyConfigDefine.AEquipfragments,
  CurrencyConfigDefine.SEquipfragments,
];

/** Returns the table row of an item. If the item doesn't exist, logs an error and returns undefined. */
export function getItemRow(id: number | string): Readonly<CurrencyConfigRow> | undefined {
  const [, row] = Cfg.CurrencyConfig.tryGet(id);
  if (!row) log.error(`There is no item ${id}`);
  return row;
}

/** Returns the icon of a reward. Fragments have the icon of the hero or piece of equipment that they unlock. */
export function getRewardIconPath({ id, type }: Pick<Reward, 'id' | 'type'>): string {
  const unlockedIcon =
    type === GameSeting.GoodsType.Fragment ? Cfg.RoleUnlock.get(Number(id))?.icon : undefined;
  return unlockedIcon ?? getItemRow(id)?.icon ?? '';
}

/**
 * Creates rewards from entries of [ID, count, extra value]. General fragments become fragments of random pieces of
 * equipment. All fragments of the same piece are combined into one reward.
 */
export function briefRewardArrTo(
  goods: readonly (readonly [id: number, count: number, param?: number])[],
): Reward[] {
  const rewards: Reward[] = [];
  for (const [id, num, param = 0] of goods) {
    const row = getItemRow(id);
    if (!row) continue;
    const { type, rarity } = row;
    if (!randomFragment.includes(id)) {
      rewards.push({ id, num, type, rarity, param });
      continue;
    }
    for (const picked of pickRandomEquipmentIds(rarity, num)) {
      const existing = rewards.find((reward) => reward.id === picked);
      if (existing) existing.num++;
      else rewards.push({ id: picked, num: 1, type, rarity, param });
    }
  }
  return rewards;
}

/** Creates rewards from a flat list of numbers. Each entry has `stride` numbers, starting with the ID and the count. */
export function arrToReward(goods: readonly number[], stride = 2): Reward[] {
  const rewards: Reward[] = [];
  for (let i = 0; i + 1 < goods.length; i += stride) {
    const row = getItemRow(goods[i]);
    if (row) rewards.push({ id: row.id, num: goods[i + 1], type: row.type, rarity: row.rarity });
  }
  return rewards;
}

function pickRandomEquipmentIds(rarity: number, count: number): number[] {
  const pool = Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1, rarity });
  if (pool.length === 0) log.error(`There is no equipment with rarity ${rarity}`);
  const length = pool.length === 0 ? 0 : Math.min(count, MAX_RANDOM_FRAGMENTS_AT_ONCE);
  return Array.from({ length }, () => GameUtil.randomArr(pool)!.id);
}
