import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/**
 * Raises a piece by a level: its price, its fragments and its level change in one step. Answers what the player is
 * short of, its fragments first; then nothing has changed. The last level stays as it is.
 */
export function raisePiece(equipId: number): number | undefined {
  const { instance } = ModeBackpackHeroModel;
  const lv = instance.getEquipLv(equipId);
  const level = Cfg.EquipLv.find({ equipId, lv });
  if (!level || !Cfg.EquipLv.find({ equipId, lv: lv + 1 })) return undefined;
  const { upgradeNeedle, upgradeCost } = level;
  const [currency, amount] = upgradeCost;
  if (instance.fragmentsPack.has(equipId) < upgradeNeedle) return equipId;
  if (!instance.currencyIsEnough(currency, amount)) return currency;
  void instance.fragmentsPack.useUp(equipId, upgradeNeedle);
  void Manager.vo.knapsackVo.useUp(currency, amount);
  instance.userEquipPack.upgrade(equipId);
  return undefined;
}
