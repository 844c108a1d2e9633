import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';

const { Energy } = CurrencyConfigDefine;

/** So much comes back by itself; what was bought or won may lie above. */
export const ENERGY_LIMIT = 30;

/** Owners of cards get more while they are in the lobby. */
export const energyLimit = (): number => ENERGY_LIMIT + (Manager.Shop?.cardsBring('energy') ?? 0);

/**
 * Takes the time since the last call off the countdowns of the energy and of the daily shop, and gives the energy that
 * has come meanwhile. Each second counts once, whoever calls; a clock that was set back counts nothing.
 */
export function passTime(secondsAPoint: number, limit: number): void {
  const { userVo, knapsackVo } = Manager.vo;
  const now = Time.clientTimeMs;
  const stamp = userVo.shop_refreshTimestamp || now;
  const seconds = Math.floor((now - stamp) / 1000);
  userVo.shop_refreshTimestamp = seconds > 0 ? stamp + 1000 * seconds : Math.min(stamp, now);
  if (seconds <= 0) return;

  const { dailyData } = userVo;
  // 0 means that it doesn't run.
  if (dailyData.shop_refreshCd > 0) dailyData.shop_refreshCd = dailyData.shop_refreshCd - seconds || -1;

  const room = limit - knapsackVo.has(Energy);
  if (room <= 0) return;
  const left = (userVo.energy_refreshCd > 0 ? userVo.energy_refreshCd : secondsAPoint) - seconds;
  const points = left > 0 ? 0 : 1 + Math.floor(-left / secondsAPoint);
  userVo.energy_refreshCd = points < room ? left + points * secondsAPoint : 0;
  if (points > 0) knapsackVo.addGoods(Energy, Math.min(points, room));
}
