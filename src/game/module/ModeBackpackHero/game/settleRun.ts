import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import { PassType } from './kinds';
import type { PackWorld } from './PackWorld';

/** Keeps how a run ended, and pays for it: the player has the rewards when this answers. */
export function settleRun(world: PackWorld, isWin: boolean): Reward[] {
  const { mode, passType, level, batchNum, rVo, knapsackMgr } = world;
  const rewards = rewardsOf(world, isWin);
  if (passType === PassType.Default) mode.setLvMaxRound(level, isWin ? batchNum : batchNum - 1, isWin);
  if (passType === PassType.ChallengeCoin) {
    const day = mode.rVo.activityList[passType];
    const [kills = 0, coins = 0] = day.data;
    day.data = [Math.max(kills, rVo.killNum), Math.max(coins, knapsackMgr.has(Item.Coin))];
  }
  if (passType === PassType.Challenge) {
    // For the day's boxes. What a video adds later doesn't count for them.
    const score = rewards.reduce((sum, { id, num }) => (id === Item.score ? sum + num : sum), 0);
    mode.rVo.activityList[passType].cgIntegral += score;
  }
  Notifier.send(ListenID.Item_GetReward, rewards, false);
  Manager.vo.saveUserData();
  return rewards;
}

/** What the level pays for all of its waves, or a share of them. */
export function rewardsFor(lvid: number, share = 1): Reward[] {
  const { gameWinReward = [] } = Cfg.BagModeLv.find({ lvid }) ?? {};
  // Before it is drawn whose fragments they are: a part of each single one would be all of them.
  const cleared = gameWinReward.map(([id, num]) => [id, Math.ceil(num * share)] as const);
  return Manager.items?.briefRewardArrTo(cleared) ?? [];
}

function rewardsOf(world: PackWorld, isWin: boolean): Reward[] {
  const { passType, level, knapsackMgr, curActivity, cgScoreAdd, batchNum, bronMonsterMgr } = world;
  /** A lost run pays for the waves that were cleared. */
  const share = isWin ? 1 : Math.max(0, batchNum - 1) / (bronMonsterMgr?.allBatch || 1);
  const goods = (id: number, num: number): Reward[] =>
    num > 0 ? (Manager.items?.briefRewardTo([{ id, num }]) ?? []) : [];
  if (passType === PassType.ChallengeCoin) return goods(Item.Coin, knapsackMgr.has(Item.Coin));
  if (passType === PassType.Challenge) {
    const score = Math.ceil((curActivity?.score ?? 0) * cgScoreAdd * share);
    return goods(Item.score, Math.ceil(score * share));
  }
  return share === 0 ? [] : rewardsFor(level, share);
}
