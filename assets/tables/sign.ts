import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { SignRow } from '#game/config/signCfg';

const WEEK = 7;

const rows: SignRow[] = Array.from({ length: WEEK }, (_, i) => {
  const day = i + 1;
  // The last day is worth coming back for.
  const better = day === WEEK ? Item.AEquipfragments : Item.BEquipfragments;
  return {
    id: day,
    signReward: [
      [Item.Equipfragments, 30 * day],
      [better, 10 * day],
    ],
    signAdReward: [
      [better, 20 * day],
      [Item.Diamond, 30 * day],
      [Item.Coin, 500 * day],
    ],
  };
});
export default rows;
