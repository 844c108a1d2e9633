import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** What is left of each offer today, in `dailyAdpack`. */
export enum EnergyOffer {
  ForDiamonds = 'energycoin',
  /** That was watched already. */
  ForVideo = 'energyad',
}

/** The energy that came; 0 when the offer is used up or too dear today: then it costs nothing. */
export function buyEnergy(offer: EnergyOffer): number {
  const { instance } = ModeBackpackHeroModel;
  const { knapsackVo, switchVo } = Manager.vo;
  const isVideo = offer === EnergyOffer.ForVideo;
  const [price, energy] = isVideo ? switchVo.adBuyStamina : switchVo.diamondBuyStamina;
  if (!instance.dailyAdpack.has(offer)) return 0;
  if (!isVideo && !instance.currencyIsEnough(Item.Diamond, price)) return 0;
  void instance.dailyAdpack.useUp(offer);
  if (!isVideo) void knapsackVo.useUp(Item.Diamond, price);
  knapsackVo.addGoods(Item.Energy, energy);
  Notifier.send(ListenID.Item_GoodsChange);
  return energy;
}
