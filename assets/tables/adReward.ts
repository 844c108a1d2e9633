import type { AdRewardRow } from '#game/config/adRewardCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';

/** One step every ten videos. */
const steps: [item: Item, count: number][] = [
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

const step = (id: number, adcount: number, type: Item, count: number): AdRewardRow => ({
  id,
  adcount,
  desc: `观看${adcount}次视频`,
  type,
  count,
});

const rows: AdRewardRow[] = [
  ...steps.map(([item, count], i) => step(i + 1, 10 * (i + 1), item, count)),
  // Repeats after all others.
  step(999, 10, Item.Diamond, 300),
];
export default rows;
