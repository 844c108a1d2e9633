import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';
import { COUPON_GIFT, checkDailyBuyLimit, countPurchase, type Offer, useFreeClaim } from './offers';

const { Money, Fragment } = GameSeting.GoodsType;

/*
 * Every purchase is paid first and given second, in one step: closing the game loses neither, and what is short is told
 * and costs nothing.
 */

/** Whether the player can pay so much; without it he is told. */
export function canPay(way: number, price: number): boolean {
  if (Manager.vo.knapsackVo.has(way) >= price) return true;
  const { name } = Cfg.CurrencyConfig.get(way)!;
  void AlertManager.showNormalTips(formatStr('%s不足', name));
  return false;
}

/** Takes the price, and one of the day's purchases; false when one of them is missing. */
export function pay(offer: Offer, way: number, price: number): boolean {
  if (checkDailyBuyLimit(offer, way) === 0 || !canPay(way, price)) return false;
  void Manager.vo.knapsackVo.useUp(way, price);
  countPurchase(offer, way);
  return true;
}

/** Coins, diamonds and fragments for coins or diamonds. */
export function buy(offer: Offer, way: number, price: number): void {
  if (!pay(offer, way, price)) return;
  const { type, equipId, getNum } = offer;
  if (equipId) Manager.audio.playAudio(SoundDefine.ui_purchase_success);
  give({ id: equipId ?? type, num: getNum, type: equipId ? Fragment : Money });
}

export function claimFree(offer: Offer): void {
  useFreeClaim(offer);
  give({ id: offer.type, num: offer.getNum, type: Money });
}

/** What a watched video brings: so much, but the gift's coupons are drawn. */
export function takeForVideo(offer: Offer, count: number): void {
  const isGift = offer.id === COUPON_GIFT;
  const num = isGift ? drawCoupons() : count;
  countPurchase(offer, Item.Vedio);
  const id = isGift ? Item.adcoupons_out : offer.type;
  const { type, rarity } = Cfg.CurrencyConfig.get(id)!;
  give({ id, num, type, rarity });
}

const drawCoupons = (): number =>
  GameUtil.getRandomByWeightInArray(Manager.vo.switchVo.shopAdGift, 1)[0] ?? 1;

const give = (reward: Reward): void => Notifier.send(ListenID.Item_GetReward, [reward]);
