import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { ProcessRewardsRow } from '#game/config/ProcessRewardsCfg';

/** [coins, diamonds] at 20, 40, 60, 80 and 100 points. */
const daily = [
  [50, 10],
  [100, 20],
  [150, 30],
  [200, 40],
  [300, 100],
];
const weekly = [
  [100, 20],
  [200, 50],
  [300, 100],
  [400, 200],
  [1000, 500],
];

const bar = (firstId: number, beyongd: number, rewards: number[][]): ProcessRewardsRow[] =>
  rewards.map(([coins, diamonds], i) => ({
    proId: firstId + i,
    needNum: 20 * (i + 1),
    beyongd,
    proRewards: [
      [Item.Coin, coins],
      [Item.Diamond, diamonds],
    ],
  }));

export default [...bar(1, 1, daily), ...bar(6, 2, weekly)];
