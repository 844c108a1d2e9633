import type { BagShopItemRow } from '#game/config/BagShopItemCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** Something that the shop sells. */
export type Offer = Readonly<BagShopItemRow>;

/** A currency, and how much of it. */
export interface Price {
  type: number;
  val: number;
}

/** Rows that others speak of. */
export const DIAMONDS = 300;
export const COUPON_GIFT = 30000;

/** High boxes that a key opens: all but those of the last level. */
const KEYED = [10101, 10110];
/** What each video bought today adds to the next one's goods. */
const GROWTH: Record<number, number | undefined> = { [Item.Coin]: 50, [Item.Diamond]: 20 };
/** Claimed without a video once a day, while the player's day says so. */
const FREE = { [Item.Coin]: 'freeCoin', [Item.Diamond]: 'freeDiamond' } as const;

const countKey = ({ id }: Offer): string => `${id}adlimit`;
const today = () => ModeBackpackHeroModel.instance.dailyAdpack;

export const isForVideo = ({ costType }: Offer): boolean => costType[0] === Item.Vedio;

/** All ways to pay. A key takes the place of diamonds while the player holds one. */
export function pricesOf({ id, costType, costVal }: Offer): Price[] {
  const opensByKey = id >= KEYED[0] && id <= KEYED[1] && Manager.vo.knapsackVo.has(Item.advboxkey) > 0;
  return costType.map((type, i) =>
    type === Item.Diamond && opensByKey ? { type: Item.advboxkey, val: 1 } : { type, val: costVal[i] },
  );
}

/** What the player pays in that currency, in whole coins. */
export const priceIn = (offer: Offer, way: number, discount = 1): number =>
  Math.floor((pricesOf(offer).find(({ type }) => type === way)?.val ?? 0) * discount);

/** Purchases left today, -1 without a limit; the back office says how many videos some kinds of goods allow. */
export function checkDailyBuyLimit(offer: Offer, way: number): number {
  const { type, costType, dailyBuyCount } = offer;
  const fromOffice =
    way === Item.Vedio ? Manager.vo.switchVo.shopConfig.find(([kind]) => kind === type) : null;
  const limit = fromOffice?.[1] ?? (dailyBuyCount[costType.indexOf(way)] || -1);
  return limit < 0 ? -1 : Math.max(0, limit - today().has(countKey(offer)));
}

/** One purchase less today, where their number is limited. */
export function countPurchase(offer: Offer, way: number): void {
  if (checkDailyBuyLimit(offer, way) >= 0) today().addGoods(countKey(offer));
}

/** What the next purchase brings. */
export function getCount(offer: Offer): number {
  const growth = isForVideo(offer) ? (GROWTH[offer.type] ?? 0) : 0;
  return offer.getNum + growth * today().has(countKey(offer));
}

/** The mark of the player's day that lets him have it for nothing. */
const freeMark = (offer: Offer) => (isForVideo(offer) ? FREE[offer.type as keyof typeof FREE] : undefined);

export function isFree(offer: Offer): boolean {
  const mark = freeMark(offer);
  return mark !== undefined && Manager.vo.userVo.dailyData[mark];
}

export function useFreeClaim(offer: Offer): void {
  const mark = freeMark(offer);
  if (mark) Manager.vo.userVo.dailyData[mark] = false;
}

export const offersOf = (type: Item): Offer[] => Cfg.BagShopItem.filter({ type });
