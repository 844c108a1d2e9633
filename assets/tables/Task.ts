import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import type { TaskRow } from '#game/config/TaskCfg';

const DAILY_TASK_CATEGORY = 1;
const WEEKLY_TASK_CATEGORY = 2;
const ONE_TIME_TASK_CATEGORY = 3;

const createDailyTaskRow = (
  id: number,
  desc: string,
  type: TaskId,
  target: number,
  points: number,
): TaskRow => ({
  id,
  desc,
  beyongd: DAILY_TASK_CATEGORY,
  type,
  value: [target],
  rewards: [[Item.DayTaskCoin, points]],
});

const createWeeklyTaskRow = (
  id: number,
  desc: string,
  type: TaskId,
  target: number,
  points: number,
): TaskRow => ({
  ...createDailyTaskRow(id, desc, type, target, points),
  beyongd: WEEKLY_TASK_CATEGORY,
  rewards: [[Item.WeekTaskCoin, points]],
});

interface Achievement {
  firstTierId: number;
  type: TaskId;
  /** Description of the achievement. `%d` is replaced with the target. */
  desc: string;
  firstTarget: number;
  targetIncreasePerTier: number;
  tierCount: number;
}

const achievements: Achievement[] = [
  {
    firstTierId: 1001,
    type: TaskId.LogIn,
    desc: '累计登录%d天',
    firstTarget: 1,
    targetIncreasePerTier: 1,
    tierCount: 30,
  },
  {
    firstTierId: 2000,
    type: TaskId.PassChapter,
    desc: '通关主线第%d关',
    firstTarget: 1,
    targetIncreasePerTier: 1,
    tierCount: 70,
  },
  {
    firstTierId: 3000,
    type: TaskId.Sweep,
    desc: '累计扫荡%d次',
    firstTarget: 5,
    targetIncreasePerTier: 5,
    tierCount: 90,
  },
  {
    firstTierId: 4000,
    type: TaskId.SpendDiamonds,
    desc: '累计消耗钻石%d',
    firstTarget: 700,
    targetIncreasePerTier: 700,
    tierCount: 5,
  },
  {
    firstTierId: 4061,
    type: TaskId.SpendDiamonds,
    desc: '累计消耗钻石%d',
    firstTarget: 1000,
    targetIncreasePerTier: 1000,
    tierCount: 5,
  },
  {
    firstTierId: 5000,
    type: TaskId.SpendCoins,
    desc: '累计消耗金币%d',
    firstTarget: 7000,
    targetIncreasePerTier: 7000,
    tierCount: 5,
  },
  {
    firstTierId: 5062,
    type: TaskId.SpendCoins,
    desc: '累计消耗金币%d',
    firstTarget: 10000,
    targetIncreasePerTier: 10000,
    tierCount: 5,
  },
  {
    firstTierId: 6000,
    type: TaskId.OpenBox,
    desc: '累计开启宝箱%d次',
    firstTarget: 5,
    targetIncreasePerTier: 5,
    tierCount: 5,
  },
  {
    firstTierId: 6060,
    type: TaskId.OpenBox,
    desc: '累计开启宝箱%d次',
    firstTarget: 10,
    targetIncreasePerTier: 10,
    tierCount: 5,
  },
  {
    firstTierId: 7000,
    type: TaskId.KillMonster,
    desc: '累计击杀怪物%d只',
    firstTarget: 1000,
    targetIncreasePerTier: 1000,
    tierCount: 5,
  },
];

/** Creates the tiers of an achievement. Each tier becomes available when the previous one has been completed. */
const createAchievementRows = ({
  firstTierId,
  type,
  desc,
  firstTarget,
  targetIncreasePerTier,
  tierCount,
}: Achievement): TaskRow[] =>
  Array.from({ length: tierCount }, (_, i) => {
    const target = firstTarget + i * targetIncreasePerTier;
    return {
      id: firstTierId + i,
      desc: desc.replace('%d', String(target)),
      beyongd: ONE_TIME_TASK_CATEGORY,
      type,
      value: [target],
      rewards: [[Item.Diamond, 10]],
      pre: i > 0 ? firstTierId + i - 1 : undefined,
    };
  });

const rows: TaskRow[] = [
  createDailyTaskRow(1, '登录游戏', TaskId.LogIn, 1, 10),
  createDailyTaskRow(2, '每日商店购买1次', TaskId.Buy, 1, 10),
  createDailyTaskRow(3, '扫荡1次', TaskId.Sweep, 1, 10),
  createDailyTaskRow(4, '消耗钻石100', TaskId.SpendDiamonds, 100, 20),
  createDailyTaskRow(5, '消耗金币500', TaskId.SpendCoins, 500, 10),
  createDailyTaskRow(6, '消耗体力30', TaskId.SpendEnergy, 30, 20),
  createDailyTaskRow(7, '看视频1次', TaskId.WatchAd, 1, 20),
  createWeeklyTaskRow(8, '累计登录5天', TaskId.LogIn, 5, 20),
  createWeeklyTaskRow(9, '每日商店购买10次', TaskId.Buy, 10, 10),
  createWeeklyTaskRow(10, '消耗体力100', TaskId.SpendEnergy, 100, 20),
  createWeeklyTaskRow(11, '消耗钻石1000', TaskId.SpendDiamonds, 1000, 20),
  createWeeklyTaskRow(12, '扫荡10次', TaskId.Sweep, 10, 10),
  createWeeklyTaskRow(13, '宝箱开启10次', TaskId.OpenBox, 10, 20),
  ...achievements.flatMap(createAchievementRows),
];
export default rows;
