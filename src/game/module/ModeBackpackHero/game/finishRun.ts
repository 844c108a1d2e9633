import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import type { BackpackWorld } from './BackpackWorld';
import { PassType } from './definitions';

/** Saves the result of a run and gives the player the rewards. Returns the rewards, so that they can be displayed. */
export function finishRun(world: BackpackWorld, isWin: boolean): Reward[] {
  const { mode, passType, level, batchNum, rVo, knapsackMgr } = world;
  const rewards = getRunRewards(world, isWin);
  if (passType === PassType.Default) mode.setLvMaxRound(level, isWin ? batchNum : batchNum - 1, isWin);
  if (passType === PassType.ChallengeCoin) {
    const progress = mode.rVo.activityList[passType];
    const [kills = 0, coins = 0] = progress.data;
    progress.data = [Math.max(kills, rVo.killNum), Math.max(coins, knapsackMgr.has(Item.Coin))];
  }
  if (passType === PassType.Challenge) {
    // This score counts towards the reward boxes of the day.
    const score = rewards.reduce((sum, { id, num }) => (id === Item.score ? sum + num : sum), 0);
    mode.rVo.activityList[passType].cgIntegral += score;
  }
  Notifier.send(ListenID.Item_GetReward, rewards, false);
  Manager.vo.saveUserData();
  return rewards;
}

/** Returns a level's rewards. `wonWaveShare` is the fraction of waves that the player has won, from 0 to 1. */
export function getLevelRewards(lvid: number, wonWaveShare = 1): Reward[] {
  const { gameWinReward = [] } = Cfg.BagModeLv.find({ lvid }) ?? {};
  // Round the total amounts, before `briefRewardArrTo` picks the equipment for each fragment. Otherwise, every single
  // fragment would be rounded up.
  const scaledGoods = gameWinReward.map(([id, num]) => [id, Math.ceil(num * wonWaveShare)] as const);
  return Manager.items?.briefRewardArrTo(scaledGoods) ?? [];
}

function getRunRewards(world: BackpackWorld, isWin: boolean): Reward[] {
  const { passType, level, knapsackMgr, curActivity, cgScoreAdd, batchNum, bronMonsterMgr } = world;
  /** A lost run is only rewarded for the waves that were won. */
  const wonWaveShare = isWin ? 1 : Math.max(0, batchNum - 1) / (bronMonsterMgr?.allBatch || 1);
  const createRewards = (id: number, num: number): Reward[] =>
    num > 0 ? (Manager.items?.briefRewardTo([{ id, num }]) ?? []) : [];
  if (passType === PassType.ChallengeCoin) return createRewards(Item.Coin, knapsackMgr.has(Item.Coin));
  if (passType === PassType.Challenge) {
    const score = Math.ceil((curActivity?.score ?? 0) * cgScoreAdd * wonWaveShare);
    // `wonWaveShare` reduces the score of a lost challenge twice. This is intentional.
    return createRewards(Item.score, Math.ceil(score * wonWaveShare));
  }
  return wonWaveShare === 0 ? [] : getLevelRewards(level, wonWaveShare);
}
