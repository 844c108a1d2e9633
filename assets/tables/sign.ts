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
      [Item.Equipfragments, 4 + 2 * day],
      [better, day],
    ],
    signAdReward: [
      [better, 2 + day],
      [Item.Diamond, 20 * day],
      [Item.Coin, 200 * day],
    ],
  };
});
export default rows;
