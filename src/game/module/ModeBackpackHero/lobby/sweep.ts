import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { Reward } from '#game/vo/Reward';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

export const SWEEP_RESULT = 'ui/ModeChains/M33_Pop_GameEnd';

/** Takes one of the day's sweeps, the free ones for energy and then those that a video paid for; `done` grants it. */
export function paySweep(done?: () => void): void {
  if (UIManager.isAsked(SWEEP_RESULT)) return;
  const { knapsackVo, switchVo } = Manager.vo;
  const { dailyData } = Manager.leveMgr.vo;
  const { Energy } = CurrencyConfigDefine;
  if (dailyData.sweep_count > 0) {
    if (!ModeBackpackHeroModel.instance.currencyIsEnough(Energy, switchVo.fightStamina)) {
      void AlertManager.showNormalTips('体力不足');
      return;
    }
    dailyData.sweep_count--;
    void knapsackVo.useUp(Energy, switchVo.fightStamina);
    Notifier.send(ListenID.Item_GoodsChange);
  } else {
    if (dailyData.sweep_count_ad <= 0) return;
    dailyData.sweep_count_ad--;
  }
  done?.();
}

/** What a won fight of the level would have brought: the player has it when this answers. */
export function grantSweep(lvid: number): Reward[] {
  const rewards = Manager.leveMgr.getRewardlist(lvid).map((reward) => ({
    ...reward,
    num: Math.floor(reward.num * (1 + Number(reward.param ?? 0))),
  }));
  Notifier.send(ListenID.Item_GetReward, rewards, false);
  return rewards;
}
