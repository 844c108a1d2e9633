import type { AdRewardRow } from '#game/config/adRewardCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';

/** Rewards for watching ads. The player receives one reward for every ten ads. */
const adRewards: [item: Item, count: number][] = [
  [Item.Coin, 3000],
  [Item.Diamond, 200],
  [Item.Equipfragments, 600],
  [Item.Coin, 8000],
  [Item.BEquipfragments, 600],
  [Item.Diamond, 500],
  [Item.adcoupons_out, 5],
  [Item.AEquipfragments, 200],
  [Item.Diamond, 1000],
  [Item.SEquipfragments, 10],
];

const createAdRewardRow = (id: number, adcount: number, type: Item, count: number): AdRewardRow => ({
  id,
  adcount,
  desc: `观看${adcount}次视频`,
  type,
  count,
});

const rows: AdRewardRow[] = [
  ...adRewards.map(([item, count], i) => createAdRewardRow(i + 1, 10 * (i + 1), item, count)),
  // Reward that repeats for every ten ads after the player has received all other rewards.
  createAdRewardRow(999, 10, Item.Diamond, 300),
];
export default rows;
