import type { ActivityRow } from '#game/config/activityCfg';

const activity = (
  row: Pick<ActivityRow, 'id' | 'actName' | 'unlockChapter' | 'lvId'> &
    Required<Pick<ActivityRow, 'gameWinReward'>>,
): ActivityRow => ({
  sortId: row.id,
  actIcon: `img/lv/act${row.id}`,
  reward: row.gameWinReward.map(([item]) => item),
  diffValue: 0.05,
  fightCount: [1, 1],
  ...row,
});

const rows: ActivityRow[] = [
  activity({ id: 2, actName: '神龙之战', unlockChapter: 4, lvId: [10000], gameWinReward: [[11, 200, 0.05]] }),
  activity({ id: 3, actName: '屠龙前传', unlockChapter: 6, lvId: [10001], gameWinReward: [[2, 1000, 0.1]] }),
  activity({ id: 4, actName: '熔岩蛇龙', unlockChapter: 8, lvId: [10002], gameWinReward: [[12, 40, 0.15]] }),
  activity({
    id: 5,
    actName: '子弹打龙',
    unlockChapter: 7,
    lvId: [100001, 100002, 100003, 100004, 100005, 100006],
    gameWinReward: [[10, 150, 0.15]],
  }),
];
export default rows;
