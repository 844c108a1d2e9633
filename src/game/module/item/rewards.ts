import { log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { CurrencyConfigRow } from '#game/config/CurrencyConfigCfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { GameSeting } from '#game/GameSeting';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';

/**
 * Maximum number of random fragments at once. Their count can come from the backend server, and each fragment needs its
 * own random number.
 */
const MAX_RANDOM_FRAGMENTS = 10_000;

/**
 * Fragments without a specific piece of equipment. Each one becomes a fragment of a random piece with the same rarity.
 */
export const randomFragment: readonly number[] = [
  CurrencyConfigDefine.Equipfragments,
  CurrencyConfigDefine.BEquipfragments,
  CurrencyConfigDefine.AEquipfragments,
  CurrencyConfigDefine.SEquipfragments,
];

/** Returns the row of an item. Logs an error if there is none, because such an item can't be used. */
export function getItemRow(id: number | string): Readonly<CurrencyConfigRow> | undefined {
  const [, row] = Cfg.CurrencyConfig.tryGet(id);
  if (!row) log.error(`There is no item ${id}`);
  return row;
}

/** Returns the icon of an item. Fragments have the icon of what they unlock. */
export function getRewardIcon({ id, type }: Pick<Reward, 'id' | 'type'>): string {
  const unlockedIcon =
    type === GameSeting.GoodsType.Fragment ? Cfg.RoleUnlock.get(Number(id))?.icon : undefined;
  return unlockedIcon ?? getItemRow(id)?.icon ?? '';
}

/**
 * Creates rewards from entries of [id, count, extra value]. Random fragments become fragments of specific equipment
 * here, and those of the same piece are combined.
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
    for (const picked of pickEquipment(rarity, num)) {
      const existing = rewards.find((reward) => reward.id === picked);
      if (existing) existing.num++;
      else rewards.push({ id: picked, num: 1, type, rarity, param });
    }
  }
  return rewards;
}

/**
 * Creates rewards from a flat list, in which each entry has `stride` numbers. The first two are the id and the count.
 */
export function arrToReward(goods: readonly number[], stride = 2): Reward[] {
  const rewards: Reward[] = [];
  for (let i = 0; i + 1 < goods.length; i += stride) {
    const row = getItemRow(goods[i]);
    if (row) rewards.push({ id: row.id, num: goods[i + 1], type: row.type, rarity: row.rarity });
  }
  return rewards;
}

function pickEquipment(rarity: number, count: number): number[] {
  const pool = Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1, rarity });
  if (pool.length === 0) log.error(`There is no equipment with rarity ${rarity}`);
  const length = pool.length === 0 ? 0 : Math.min(count, MAX_RANDOM_FRAGMENTS);
  return Array.from({ length }, () => GameUtil.randomArr(pool)!.id);
}
