import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { ProcessRewardsRow } from '#game/config/ProcessRewardsCfg';

/** Daily rewards for 20, 40, 60, 80 and 100 points, each in the format [coins, diamonds]. */
const dailyRewardAmounts = [
  [50, 10],
  [100, 20],
  [150, 30],
  [200, 40],
  [300, 100],
];
const weeklyRewardAmounts = [
  [100, 20],
  [200, 50],
  [300, 100],
  [400, 200],
  [1000, 500],
];

const createTaskRewardRows = (firstId: number, beyongd: number, rewards: number[][]): ProcessRewardsRow[] =>
  rewards.map(([coins, diamonds], i) => ({
    proId: firstId + i,
    needNum: 20 * (i + 1),
    beyongd,
    proRewards: [
      [Item.Coin, coins],
      [Item.Diamond, diamonds],
    ],
  }));

export default [
  ...createTaskRewardRows(1, 1, dailyRewardAmounts),
  ...createTaskRewardRows(6, 2, weeklyRewardAmounts),
];
