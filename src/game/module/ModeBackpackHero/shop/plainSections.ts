import { component } from '#engine';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameUtil } from '#game/util/GameUtil';
import { M20_ShopPartItem } from './M20_ShopPartItem';
import { type Offer, offersOf } from './offers';

const MOST = 3;

@component('M20_ShopPartItem_coin')
export class M20_ShopPartItem_coin extends M20_ShopPartItem {
  override getList(): readonly Offer[] {
    return GameUtil.getRandomInArray(offersOf(Item.Coin), MOST);
  }
}

/** Coupons that stand in for videos, for money. */
@component('M20_ShopPartItem_adcoupon')
export class M20_ShopPartItem_adcoupon extends M20_ShopPartItem {
  override getList(): readonly Offer[] {
    return GameUtil.getRandomInArray(offersOf(Item.purchases), MOST);
  }
}
