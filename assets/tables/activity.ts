import type { ActivityRow } from '#game/config/activityCfg';
import { scoreChallengeBuffs, scoreChallengeDebuffs } from './facts/buffs/backpackCards';

const createActivityRow = (
  row: Pick<ActivityRow, 'id' | 'actName' | 'unlockChapter' | 'lvId'> &
    Required<Pick<ActivityRow, 'gameWinReward'>> &
    Partial<ActivityRow>,
): ActivityRow => ({
  sortId: row.id,
  actIcon: `img/lv/act${row.id}`,
  reward: row.gameWinReward.map(([item]) => item),
  diffValue: 0.05,
  fightCount: [1, 1],
  ...row,
});

/**
 * Table columns for the score challenge, which is a daily challenge of the backpack battle. They are part of the row of
 * a dragon challenge, because the daily challenges have no rows of their own.
 */
const scoreChallengeDefaults: Partial<ActivityRow> = {
  packTitle: '积分挑战',
  prefab: 'ui/ModeBackpackHero/M20_ChallengeView',
  silverCoin: 60,
  score: 100,
  milestones: [
    [2, 300, 0, 50],
    [10, 10, 0, 120],
    [2, 800, 0, 200],
    [12, 6, 0, 300],
    [10, 20, 0, 420],
    [2, 1500, 0, 560],
    [13, 2, 0, 720],
    [11, 60, 0, 900],
  ],
  buff: scoreChallengeBuffs,
  debuff: scoreChallengeDebuffs,
};
/** Table columns for the coin challenge, which is a daily challenge of the backpack battle. */
const coinChallengeDefaults: Partial<ActivityRow> = {
  packTitle: '金币挑战',
  prefab: 'ui/ModeBackpackHero/M20_ChallengeCoinView',
  silverCoin: 200,
};

const rows: ActivityRow[] = [
  createActivityRow({
    id: 2,
    actName: '神龙之战',
    unlockChapter: 4,
    lvId: [10000],
    gameWinReward: [[11, 200, 0.05]],
    ...scoreChallengeDefaults,
  }),
  createActivityRow({
    id: 3,
    actName: '屠龙前传',
    unlockChapter: 6,
    lvId: [10001],
    gameWinReward: [[2, 1000, 0.1]],
    ...coinChallengeDefaults,
  }),
  createActivityRow({
    id: 4,
    actName: '熔岩蛇龙',
    unlockChapter: 8,
    lvId: [10002],
    gameWinReward: [[12, 40, 0.15]],
  }),
  createActivityRow({
    id: 5,
    actName: '子弹打龙',
    unlockChapter: 7,
    lvId: [100001, 100002, 100003, 100004, 100005, 100006],
    gameWinReward: [[10, 150, 0.15]],
  }),
];
export default rows;
