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
import {
  AD_COUPON_OFFER_ID,
  addToDailyPurchaseCount,
  checkDailyBuyLimit,
  markFreeClaimUsed,
  type Offer,
} from './offers';

const { Money, Fragment } = GameSeting.GoodsType;

/*
 * Each purchase charges the player and gives the goods in the same step, so that nothing is lost if the game is closed.
 * If the player can't pay, a message names what is missing, and nothing is charged.
 */

/** Returns whether the player can pay the price. If not, also shows a message that names the missing currency. */
export function hasFundsOrShowTip(currency: number, price: number): boolean {
  if (Manager.vo.knapsackVo.has(currency) >= price) return true;
  const { name } = Cfg.CurrencyConfig.get(currency)!;
  void AlertManager.showNormalTips(formatStr('%s不足', name));
  return false;
}

/** Charges the player and counts the purchase. Returns false if the player can't pay or has no purchases left today. */
export function pay(offer: Offer, currency: number, price: number): boolean {
  if (checkDailyBuyLimit(offer, currency) === 0 || !hasFundsOrShowTip(currency, price)) return false;
  void Manager.vo.knapsackVo.useUp(currency, price);
  addToDailyPurchaseCount(offer, currency);
  return true;
}

/** Buys coins, diamonds or fragments with coins or diamonds. */
export function buyOffer(offer: Offer, currency: number, price: number): void {
  if (!pay(offer, currency, price)) return;
  const { type, equipId, getNum } = offer;
  if (equipId) Manager.audio.playAudio(SoundDefine.ui_purchase_success);
  giveReward({ id: equipId ?? type, num: getNum, type: equipId ? Fragment : Money });
}

export function claimFreeOffer(offer: Offer): void {
  markFreeClaimUsed(offer);
  giveReward({ id: offer.type, num: offer.getNum, type: Money });
}

/**
 * Gives the player the goods of an offer after a rewarded ad. The gift contains a random number of coupons. For all
 * other offers, the amount is `count`.
 */
export function giveAdOfferReward(offer: Offer, count: number): void {
  const isGift = offer.id === AD_COUPON_OFFER_ID;
  const num = isGift ? pickCouponCount() : count;
  addToDailyPurchaseCount(offer, Item.Vedio);
  const id = isGift ? Item.adcoupons_out : offer.type;
  const { type, rarity } = Cfg.CurrencyConfig.get(id)!;
  giveReward({ id, num, type, rarity });
}

const pickCouponCount = (): number =>
  GameUtil.getRandomByWeightInArray(Manager.vo.switchVo.shopAdGift, 1)[0] ?? 1;

const giveReward = (reward: Reward): void => Notifier.send(ListenID.Item_GetReward, [reward]);
