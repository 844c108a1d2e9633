import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { SignRow } from '#game/config/signCfg';

const DAYS_PER_WEEK = 7;

const rows: SignRow[] = Array.from({ length: DAYS_PER_WEEK }, (_, i) => {
  const day = i + 1;
  // The last day has a better reward, so that players want to come back for it.
  const better = day === DAYS_PER_WEEK ? Item.AEquipfragments : Item.BEquipfragments;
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
