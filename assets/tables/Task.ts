import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import type { TaskRow } from '#game/config/TaskCfg';

const DAY = 1;
const WEEK = 2;
const ONCE = 3;

const daily = (id: number, desc: string, type: TaskId, target: number, points: number): TaskRow => ({
  id,
  desc,
  beyongd: DAY,
  type,
  value: [target],
  rewards: [[Item.DayTaskCoin, points]],
});

const weekly = (id: number, desc: string, type: TaskId, target: number, points: number): TaskRow => ({
  ...daily(id, desc, type, target, points),
  beyongd: WEEK,
  rewards: [[Item.WeekTaskCoin, points]],
});

interface Achievement {
  firstId: number;
  type: TaskId;
  /** %d is the target. */
  desc: string;
  first: number;
  step: number;
  steps: number;
}

const achievements: Achievement[] = [
  { firstId: 1001, type: TaskId.LogIn, desc: '累计登录%d天', first: 1, step: 1, steps: 30 },
  { firstId: 2000, type: TaskId.PassChapter, desc: '通关主线第%d关', first: 1, step: 1, steps: 70 },
  { firstId: 3000, type: TaskId.Sweep, desc: '累计扫荡%d次', first: 5, step: 5, steps: 90 },
  { firstId: 4000, type: TaskId.SpendDiamonds, desc: '累计消耗钻石%d', first: 700, step: 700, steps: 5 },
  { firstId: 4061, type: TaskId.SpendDiamonds, desc: '累计消耗钻石%d', first: 1000, step: 1000, steps: 5 },
  { firstId: 5000, type: TaskId.SpendCoins, desc: '累计消耗金币%d', first: 7000, step: 7000, steps: 5 },
  { firstId: 5062, type: TaskId.SpendCoins, desc: '累计消耗金币%d', first: 10000, step: 10000, steps: 5 },
  { firstId: 6000, type: TaskId.OpenBox, desc: '累计开启宝箱%d次', first: 5, step: 5, steps: 5 },
  { firstId: 6060, type: TaskId.OpenBox, desc: '累计开启宝箱%d次', first: 10, step: 10, steps: 5 },
  { firstId: 7000, type: TaskId.Kill, desc: '累计击杀怪物%d只', first: 1000, step: 1000, steps: 5 },
];

/** Each step waits for the one before it. */
const stepsOf = ({ firstId, type, desc, first, step, steps }: Achievement): TaskRow[] =>
  Array.from({ length: steps }, (_, i) => {
    const target = first + i * step;
    return {
      id: firstId + i,
      desc: desc.replace('%d', String(target)),
      beyongd: ONCE,
      type,
      value: [target],
      rewards: [[Item.Diamond, 10]],
      pre: i > 0 ? firstId + i - 1 : undefined,
    };
  });

const rows: TaskRow[] = [
  daily(1, '登录游戏', TaskId.LogIn, 1, 10),
  daily(2, '每日商店购买1次', TaskId.Buy, 1, 10),
  daily(3, '扫荡1次', TaskId.Sweep, 1, 10),
  daily(4, '消耗钻石100', TaskId.SpendDiamonds, 100, 20),
  daily(5, '消耗金币500', TaskId.SpendCoins, 500, 10),
  daily(6, '消耗体力30', TaskId.SpendEnergy, 30, 20),
  daily(7, '看视频1次', TaskId.WatchVideo, 1, 20),
  weekly(8, '累计登录5天', TaskId.LogIn, 5, 20),
  weekly(9, '每日商店购买10次', TaskId.Buy, 10, 10),
  weekly(10, '消耗体力100', TaskId.SpendEnergy, 100, 20),
  weekly(11, '消耗钻石1000', TaskId.SpendDiamonds, 1000, 20),
  weekly(12, '扫荡10次', TaskId.Sweep, 10, 10),
  weekly(13, '宝箱开启10次', TaskId.OpenBox, 10, 20),
  ...achievements.flatMap(stepsOf),
];
export default rows;
