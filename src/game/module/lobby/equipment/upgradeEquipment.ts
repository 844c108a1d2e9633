import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/**
 * Upgrades a piece of equipment by one level, and charges the player for it. If the player can't afford the upgrade,
 * changes nothing and returns the ID of the missing goods. The fragments of a piece have the same ID as the piece. Does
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
