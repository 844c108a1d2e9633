import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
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
