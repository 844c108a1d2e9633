import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/**
 * Upgrades a piece of equipment by one level, and charges the player for it. If fragments are missing, changes nothing
 * and returns the ID of the piece. If a currency is missing, changes nothing and returns the ID of the currency. Does
 * nothing at the last level.
 */
export function upgradeEquipment(equipId: number): number | undefined {
  const { instance } = ModeBackpackHeroModel;
  const lv = instance.getEquipLv(equipId);
  const levelRow = Cfg.EquipLv.find({ equipId, lv });
  if (!levelRow || !Cfg.EquipLv.find({ equipId, lv: lv + 1 })) return undefined;
  const { upgradeNeedle, upgradeCost } = levelRow;
  const [currency, amount] = upgradeCost;
  if (instance.fragmentsPack.has(equipId) < upgradeNeedle) return equipId;
  if (!instance.currencyIsEnough(currency, amount)) return currency;
  void instance.fragmentsPack.useUp(equipId, upgradeNeedle);
  void Manager.vo.knapsackVo.useUp(currency, amount);
  instance.userEquipPack.upgrade(equipId);
  return undefined;
}
