import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';

const { Energy } = CurrencyConfigDefine;

/** Energy is only restored up to this limit. Energy that the player buys or wins may exceed it. */
export const BASE_ENERGY_LIMIT = 30;

/**
 * Returns the limit up to which energy is restored while the game is running. Subscription cards from the shop raise
 * the limit.
 */
export const getEnergyLimit = (): number =>
  BASE_ENERGY_LIMIT + (Manager.Shop?.getTotalSubscriptionBenefit('energy') ?? 0);

/**
 * Updates the energy and daily shop countdowns, and adds the restored energy. Several callers may use this function,
 * because each second is only counted once. If the device's clock was set back, no time is subtracted.
 */
export function updateShopAndEnergyCountdowns(secondsPerPoint: number, limit: number): void {
  const { userVo, knapsackVo } = Manager.vo;
  const now = Time.clientTimeMs;
  const lastUpdateMs = userVo.shop_refreshTimestamp || now;
  const seconds = Math.floor((now - lastUpdateMs) / 1000);
  userVo.shop_refreshTimestamp = seconds > 0 ? lastUpdateMs + 1000 * seconds : Math.min(lastUpdateMs, now);
  if (seconds <= 0) return;

  const { dailyData } = userVo;
  // An expired countdown is negative, because 0 means that no countdown is running.
  if (dailyData.shop_refreshCd > 0) dailyData.shop_refreshCd = dailyData.shop_refreshCd - seconds || -1;

  const missingEnergy = limit - knapsackVo.has(Energy);
  if (missingEnergy <= 0) return;
  const secondsLeft = (userVo.energy_refreshCd > 0 ? userVo.energy_refreshCd : secondsPerPoint) - seconds;
  const restoredEnergy = secondsLeft > 0 ? 0 : 1 + Math.floor(-secondsLeft / secondsPerPoint);
  userVo.energy_refreshCd =
    restoredEnergy < missingEnergy ? secondsLeft + restoredEnergy * secondsPerPoint : 0;
  if (restoredEnergy > 0) knapsackVo.addGoods(Energy, Math.min(restoredEnergy, missingEnergy));
}
