import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { COUPON_GIFT, getCount, isFree, type Offer, priceIn } from './offers';
import { buy, canPay, claimFree, takeForVideo } from './purchases';
import { watchVideo } from './watchVideo';

const REWARDS = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';

/** What a tap on the price of an offer does; the player confirms what he can't see coming. */
export function order(offer: Offer, discount: number): void {
  // What the last tap bought is still on its way to the screen: this one belongs to it.
  if (UIManager.isAsked(REWARDS)) return;
  const [way] = offer.costType;
  if (way === Item.purchases) Manager.Shop?.Buy(Cfg.PayShop.get(offer.payShopId!)!);
  else if (way === Item.Vedio) orderForVideo(offer, discount);
  else orderFor(way, offer, discount);
}

function orderFor(way: Item, offer: Offer, disCount: number): void {
  const price = priceIn(offer, way, disCount);
  if (!canPay(way, price)) return;
  const cb = () => buy(offer, way, price);
  if (offer.equipId) confirm({ cfg: offer, disCount, cb });
  else cb();
}

function orderForVideo(offer: Offer, disCount: number): void {
  if (isFree(offer)) {
    claimFree(offer);
    return;
  }
  // A new day may begin before the video has ended: the player gets what he was promised.
  const count = getCount(offer);
  const cb = () => watchVideo(sceneOf(offer), () => takeForVideo(offer, count));
  confirm({ cfg: offer, disCount, count, cb });
}

function sceneOf({ id, type }: Offer): string {
  if (id === COUPON_GIFT) return 'AdGetCoupon';
  return type === Item.Diamond ? 'ShopAdGetDiamond' : 'ShopAdGetCoin';
}

/** An offer to confirm. */
export interface Order {
  cfg: Offer;
  /** The price is so many times that of the table. */
  disCount: number;
  /** What it brings, where that isn't what the table says. */
  count?: number;
  /** Buys it. */
  cb: () => void;
}

const confirm = (order: Order): void =>
  UIManager.Open('ui/ModeBackpackHero/M20_Pop_ShopBuyConfirm', MVC.openArgs().setParam(order));
