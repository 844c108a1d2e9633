import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';

const { Energy } = CurrencyConfigDefine;

/** Energy is restored up to this limit. Bought or won energy may exceed it. */
export const ENERGY_LIMIT = 30;

/**
 * Returns the energy limit while the lobby is open. It is higher if the player has bought a subscription card in the
 * shop.
 */
export const getEnergyLimit = (): number => ENERGY_LIMIT + (Manager.Shop?.cardsBring('energy') ?? 0);

/**
 * Subtracts the time since the last call from the countdowns of the energy and of the daily shop, and adds the energy
 * that has been restored. Several callers can use this function, because each second is counted only once. If the
 * device's clock was set back, no time is subtracted.
 */
export function updateCountdowns(secondsPerPoint: number, limit: number): void {
  const { userVo, knapsackVo } = Manager.vo;
  const now = Time.clientTimeMs;
  const lastUpdateMs = userVo.shop_refreshTimestamp || now;
  const seconds = Math.floor((now - lastUpdateMs) / 1000);
  userVo.shop_refreshTimestamp = seconds > 0 ? lastUpdateMs + 1000 * seconds : Math.min(lastUpdateMs, now);
  if (seconds <= 0) return;

  const { dailyData } = userVo;
  // 0 means that the countdown isn't running, so an expired one is set to -1.
  if (dailyData.shop_refreshCd > 0) dailyData.shop_refreshCd = dailyData.shop_refreshCd - seconds || -1;

  const missingEnergy = limit - knapsackVo.has(Energy);
  if (missingEnergy <= 0) return;
  const secondsLeft = (userVo.energy_refreshCd > 0 ? userVo.energy_refreshCd : secondsPerPoint) - seconds;
  const restoredEnergy = secondsLeft > 0 ? 0 : 1 + Math.floor(-secondsLeft / secondsPerPoint);
  userVo.energy_refreshCd =
    restoredEnergy < missingEnergy ? secondsLeft + restoredEnergy * secondsPerPoint : 0;
  if (restoredEnergy > 0) knapsackVo.addGoods(Energy, Math.min(restoredEnergy, missingEnergy));
}
