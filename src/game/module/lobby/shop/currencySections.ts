import { component } from '#engine';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameUtil } from '#game/util/GameUtil';
import { M20_ShopPartItem } from './M20_ShopPartItem';
import { getOffersByType, type Offer } from './offers';

const MAX_OFFERS_PER_SECTION = 3;

@component('M20_ShopPartItem_coin')
export class M20_ShopPartItem_coin extends M20_ShopPartItem {
  override getList(): readonly Offer[] {
    return GameUtil.getRandomInArray(getOffersByType(Item.Coin), MAX_OFFERS_PER_SECTION);
  }
}

/** Sells ad coupons for real money. Players can use a coupon instead of watching a rewarded ad. */
@component('M20_ShopPartItem_adcoupon')
export class M20_ShopPartItem_adcoupon extends M20_ShopPartItem {
  override getList(): readonly Offer[] {
    return GameUtil.getRandomInArray(getOffersByType(Item.purchases), MAX_OFFERS_PER_SECTION);
  }
}
