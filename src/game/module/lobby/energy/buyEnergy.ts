import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** The ways to get energy. Each value is the key under which `dailyAdpack` stores how many purchases are left today. */
export enum EnergyOffer {
  ForDiamonds = 'energycoin',
  /** Only call `buyEnergy` with this offer after the player has watched the ad. */
  ForAd = 'energyad',
}

/** Buys energy and returns the amount. If the offer is used up or too expensive, charges nothing and returns 0. */
export function buyEnergy(offer: EnergyOffer): number {
  const { instance } = ModeBackpackHeroModel;
  const { knapsackVo, switchVo } = Manager.vo;
  const isAd = offer === EnergyOffer.ForAd;
  const [price, energy] = isAd ? switchVo.adBuyStamina : switchVo.diamondBuyStamina;
  if (!instance.dailyAdpack.has(offer)) return 0;
  if (!isAd && !instance.currencyIsEnough(Item.Diamond, price)) return 0;
  void instance.dailyAdpack.useUp(offer);
  if (!isAd) void knapsackVo.useUp(Item.Diamond, price);
  knapsackVo.addGoods(Item.Energy, energy);
  Notifier.send(ListenID.Item_GoodsChange);
  return energy;
}
