import { log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { CurrencyConfigRow } from '#game/config/CurrencyConfigCfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { GameSeting } from '#game/GameSeting';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';

/** Nobody means more random fragments at once. Counts also come from the back office, and each one is drawn. */
const MOST_DRAWN = 10_000;

/** Fragments that name no equipment: each becomes one of some equipment of its rarity. */
export const randomFragment: readonly number[] = [
  CurrencyConfigDefine.Equipfragments,
  CurrencyConfigDefine.BEquipfragments,
  CurrencyConfigDefine.AEquipfragments,
  CurrencyConfigDefine.SEquipfragments,
];

/** The item's row; without one nothing can be done with it, and the log says so. */
export function itemRow(id: number | string): Readonly<CurrencyConfigRow> | undefined {
  const [, row] = Cfg.CurrencyConfig.tryGet(id);
  if (!row) log.error(`There is no item ${id}`);
  return row;
}

/** What it is shown by: fragments by what they make. */
export function iconOf({ id, type }: Pick<Reward, 'id' | 'type'>): string {
  const made = type === GameSeting.GoodsType.Fragment ? Cfg.RoleUnlock.get(Number(id))?.icon : undefined;
  return made ?? itemRow(id)?.icon ?? '';
}

/** As the entries [id, count, extra value] say; what random fragments become joins what is there already. */
export function briefRewardArrTo(
  goods: readonly (readonly [id: number, count: number, param?: number])[],
): Reward[] {
  const rewards: Reward[] = [];
  for (const [id, num, param = 0] of goods) {
    const row = itemRow(id);
    if (!row) continue;
    const { type, rarity } = row;
    if (!randomFragment.includes(id)) {
      rewards.push({ id, num, type, rarity, param });
      continue;
    }
    for (const picked of drawEquipment(rarity, num)) {
      const known = rewards.find((reward) => reward.id === picked);
      if (known) known.num++;
      else rewards.push({ id: picked, num: 1, type, rarity, param });
    }
  }
  return rewards;
}

/** From a flat list: id, count, and whatever else the stride skips. */
export function arrToReward(goods: readonly number[], stride = 2): Reward[] {
  const rewards: Reward[] = [];
  for (let i = 0; i + 1 < goods.length; i += stride) {
    const row = itemRow(goods[i]);
    if (row) rewards.push({ id: row.id, num: goods[i + 1], type: row.type, rarity: row.rarity });
  }
  return rewards;
}

function drawEquipment(rarity: number, count: number): number[] {
  const pool = Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, isShow: 1, rarity });
  if (pool.length === 0) log.error(`There is no equipment of rarity ${rarity}`);
  const length = pool.length === 0 ? 0 : Math.min(count, MOST_DRAWN);
  return Array.from({ length }, () => GameUtil.randomArr(pool)!.id);
}
