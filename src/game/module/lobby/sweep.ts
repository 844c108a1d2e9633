import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { Reward } from '#game/vo/Reward';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

export const SWEEP_RESULT_VIEW_PATH = 'ui/ModeChains/M33_Pop_GameEnd';

/**
 * Uses one of today's sweeps and calls `onPaid`. A sweep gives the rewards of a passed chapter without a fight. The
 * first sweeps of a day cost energy. Each further sweep requires a rewarded ad, which the player has already watched.
 */
export function payForSweep(onPaid?: () => void): void {
  if (UIManager.isOpenOrLoading(SWEEP_RESULT_VIEW_PATH)) return;
  const { knapsackVo, switchVo } = Manager.vo;
  const { dailyData } = Manager.leveMgr.vo;
  const { Energy } = CurrencyConfigDefine;
  if (dailyData.sweep_count <= 0) {
    if (dailyData.sweep_count_ad > 0) payForSweepWithAd(onPaid);
    return;
  }
  if (!ModeBackpackHeroModel.instance.currencyIsEnough(Energy, switchVo.fightStamina)) {
    void AlertManager.showNormalTips('体力不足');
    return;
  }
  dailyData.sweep_count--;
  void knapsackVo.useUp(Energy, switchVo.fightStamina);
  Notifier.send(ListenID.Item_GoodsChange);
  onPaid?.();
}

/**
 * Uses a sweep for which the player has watched a rewarded ad, and calls `onPaid`. If a new day has begun during the ad,
 * the player gets this sweep although there are sweeps for energy again.
 */
export function payForSweepWithAd(onPaid?: () => void): void {
  const { dailyData } = Manager.leveMgr.vo;
  dailyData.sweep_count_ad = Math.max(dailyData.sweep_count_ad - 1, 0);
  onPaid?.();
}

/** Gives the player the rewards for winning a level, and returns them. */
export function giveSweepRewards(lvid: number): Reward[] {
  const rewards = Manager.leveMgr.getRewardlist(lvid).map((reward) => ({
    ...reward,
    num: Math.floor(reward.num * (1 + Number(reward.param ?? 0))),
  }));
  Notifier.send(ListenID.Item_GetReward, rewards, false);
  return rewards;
}
