import type { BagShopItemRow } from '#game/config/BagShopItemCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** An offer in the shop, which is a row of the shop table. */
export type Offer = Readonly<BagShopItemRow>;

/** Price in one currency. `type` is the currency, and `val` is the amount. */
export interface Price {
  type: number;
  val: number;
}

/** ID of the diamond offer, which is always the first daily offer. */
export const DIAMOND_OFFER_ID = 300;
/** ID of the ad coupon gift. */
export const AD_COUPON_OFFER_ID = 30000;

/**
 * First and last ID of the advanced boxes that can be opened with a key. The boxes of the highest level aren't
 * included.
 */
const KEY_BOX_ID_RANGE = [10101, 10110];
/**
 * Additional amount for each earlier purchase of the same offer on the same day. Only applies to offers that require a
 * rewarded ad.
 */
const AMOUNT_BONUS_PER_EARLIER_PURCHASE: Record<number, number | undefined> = {
  [Item.Coin]: 50,
  [Item.Diamond]: 20,
};
/** Names of the fields in the player's `dailyData` that tell whether today's free purchase is still available. */
const FREE_CLAIM_FIELD_BY_ITEM: Record<number, 'freeCoin' | 'freeDiamond' | undefined> = {
  [Item.Coin]: 'freeCoin',
  [Item.Diamond]: 'freeDiamond',
};

const getPurchaseCountKey = ({ id }: Offer): string => `${id}adlimit`;
const getDailyPurchaseCounters = () => ModeBackpackHeroModel.instance.dailyAdpack;

export const requiresAd = ({ costType }: Offer): boolean => costType[0] === Item.Vedio;

/**
 * Returns an offer's price in each accepted currency. If the player has a key for the box, the key replaces the
 * diamonds.
 */
export function getOfferPrices({ id, costType, costVal }: Offer): Price[] {
  const opensByKey =
    id >= KEY_BOX_ID_RANGE[0] && id <= KEY_BOX_ID_RANGE[1] && Manager.vo.knapsackVo.has(Item.advboxkey) > 0;
  return costType.map((type, i) =>
    type === Item.Diamond && opensByKey ? { type: Item.advboxkey, val: 1 } : { type, val: costVal[i] },
  );
}

/** Returns an offer's price in one currency, rounded down. */
export const getOfferPrice = (offer: Offer, currency: number, discount = 1): number =>
  Math.floor((getOfferPrices(offer).find(({ type }) => type === currency)?.val ?? 0) * discount);

/**
 * Returns the number of purchases left today, or -1 if there is no limit. For purchases with rewarded ads, `switchVo`
 * can override the limit.
 */
export function checkDailyBuyLimit(offer: Offer, currency: number): number {
  const { type, costType, dailyBuyCount } = offer;
  const switchRow =
    currency === Item.Vedio ? Manager.vo.switchVo.shopConfig.find(([goodsType]) => goodsType === type) : null;
  const limit = switchRow?.[1] ?? (dailyBuyCount[costType.indexOf(currency)] || -1);
  return limit < 0 ? -1 : Math.max(0, limit - getDailyPurchaseCounters().has(getPurchaseCountKey(offer)));
}

/** Counts a purchase if the offer has a daily limit. */
export function addToDailyPurchaseCount(offer: Offer, currency: number): void {
  if (checkDailyBuyLimit(offer, currency) >= 0)
    getDailyPurchaseCounters().addGoods(getPurchaseCountKey(offer));
}

/** Returns how many goods the next purchase of an offer includes. */
export function getCount(offer: Offer): number {
  const amountPerPurchase = requiresAd(offer) ? (AMOUNT_BONUS_PER_EARLIER_PURCHASE[offer.type] ?? 0) : 0;
  return offer.getNum + amountPerPurchase * getDailyPurchaseCounters().has(getPurchaseCountKey(offer));
}

/**
 * Returns the `dailyData` field that tells whether a free purchase of the offer is available. Returns undefined if the
 * offer is never free.
 */
const getFreeClaimFieldName = (offer: Offer) =>
  requiresAd(offer) ? FREE_CLAIM_FIELD_BY_ITEM[offer.type] : undefined;

export function hasFreeClaim(offer: Offer): boolean {
  const field = getFreeClaimFieldName(offer);
  return field !== undefined && Manager.vo.userVo.dailyData[field];
}

export function markFreeClaimUsed(offer: Offer): void {
  const field = getFreeClaimFieldName(offer);
  if (field) Manager.vo.userVo.dailyData[field] = false;
}

export const getOffersByType = (type: Item): Offer[] => Cfg.BagShopItem.filter({ type });
