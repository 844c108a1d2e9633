import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AD_COUPON_OFFER_ID, getCount, getOfferPrice, hasFreeClaim, type Offer } from './offers';
import { buyOffer, claimFreeOffer, giveAdOfferReward, hasFundsOrShowTip } from './purchases';
import { showRewardedAd } from './showRewardedAd';

const REWARDS_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';

/** Called when the player taps the price of an offer. Some purchases must be confirmed first. */
export function startPurchase(offer: Offer, discount: number): void {
  // Ignore taps while the rewards of the previous purchase are displayed, because the player probably wants to close
  // the rewards.
  if (UIManager.isOpenOrLoading(REWARDS_VIEW_PATH)) return;
  const [currency] = offer.costType;
  if (currency === Item.purchases) Manager.Shop?.Buy(Cfg.PayShop.get(offer.payShopId!)!);
  else if (currency === Item.Vedio) claimFreeOrBuyWithAd(offer, discount);
  else buyWithCurrency(currency, offer, discount);
}

function buyWithCurrency(currency: Item, offer: Offer, disCount: number): void {
  const price = getOfferPrice(offer, currency, disCount);
  if (!hasFundsOrShowTip(currency, price)) return;
  const cb = () => buyOffer(offer, currency, price);
  if (offer.equipId) confirm({ cfg: offer, disCount, cb });
  else cb();
}

function claimFreeOrBuyWithAd(offer: Offer, disCount: number): void {
  if (hasFreeClaim(offer)) {
    claimFreeOffer(offer);
    return;
  }
  // Determine the amount before the ad starts, because a new day may begin while the ad is running.
  const count = getCount(offer);
  const cb = () => showRewardedAd(getAdNameForAnalytics(offer), () => giveAdOfferReward(offer, count));
  confirm({ cfg: offer, disCount, count, cb });
}

function getAdNameForAnalytics({ id, type }: Offer): string {
  if (id === AD_COUPON_OFFER_ID) return 'AdGetCoupon';
  return type === Item.Diamond ? 'ShopAdGetDiamond' : 'ShopAdGetCoin';
}

/** A purchase that the player has to confirm. */
export interface Order {
  cfg: Offer;
  /** Multiplier for the price in the table. */
  disCount: number;
  /** Amount of goods, if it differs from the table. */
  count?: number;
  /** Called when the player has confirmed the purchase. */
  cb: () => void;
}

const confirm = (order: Order): void =>
  UIManager.Open('ui/ModeBackpackHero/M20_Pop_ShopBuyConfirm', MVC.openArgs().setParam(order));
