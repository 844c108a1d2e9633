import type { AdRewardRow } from '#game/config/adRewardCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';

/** One step every ten videos. */
const steps: [item: Item, count: number][] = [
  [Item.Coin, 1000],
  [Item.Diamond, 50],
  [Item.Equipfragments, 15],
  [Item.Coin, 3000],
  [Item.BEquipfragments, 10],
  [Item.Diamond, 100],
  [Item.adcoupons_out, 3],
  [Item.AEquipfragments, 5],
  [Item.Diamond, 200],
  [Item.SEquipfragments, 3],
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
  step(999, 10, Item.Diamond, 50),
];
export default rows;
