import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { AD_COUPON_OFFER_ID, DIAMOND_OFFER_ID, getOffersByType, type Offer } from './offers';

/**
 * Storage key of the offers in their displayed order. They are only stored if they include a gift, because the position
 * of the gift is random.
 */
const STORED_OFFERS_KEY = 'saveShopList';
/** Number of daily offers, not counting the diamonds. */
const RANDOM_OFFER_COUNT = 5;
const NO_REFRESHES_LEFT_MARKER = -1;

const getDailyData = () => Manager.vo.userVo.dailyData;

/**
 * Returns the current offers of the daily shop. They stay the same until the countdown ends, the player refreshes them,
 * or a new day begins.
 */
export function getOrCreateDailyOffers(): Offer[] {
  const [seconds, count] = Manager.vo.switchVo.refreshSetting;
  getDailyData().shop_refreshCd ||= seconds;
  getDailyData().shop_refreshCount ||= count;
  const currentOffers = readCurrentOfferIds().flatMap((id) => Cfg.BagShopItem.find({ id }) ?? []);
  return currentOffers.length > 0 ? currentOffers : refreshOffers(true);
}

/**
 * Whether it is time for new offers. The countdown continues while the game is closed. If `switchVo` sets no duration,
 * the offers only change when a new day begins.
 */
export function haveOffersExpired(): boolean {
  const [seconds] = Manager.vo.switchVo.refreshSetting;
  return seconds > 0
    ? getDailyData().shop_refreshCd <= 0
    : ModeBackpackHeroModel.instance.shopGoodspck.size === 0;
}

/** Replaces the offers and uses up one of today's refreshes. Called after the rewarded ad has been watched. */
export function refreshOffersAfterAd(): void {
  getDailyData().shop_refreshCount = getDailyData().shop_refreshCount - 1 || NO_REFRESHES_LEFT_MARKER;
  refreshOffers(false);
}

/** Replaces the offers with new random ones. Twice a day, an automatic refresh includes a gift of ad coupons. */
export function refreshOffers(isAutomatic: boolean): Offer[] {
  const { instance } = ModeBackpackHeroModel;
  const { shopRefreshList } = getDailyData();
  if (isAutomatic) [getDailyData().shop_refreshCd] = Manager.vo.switchVo.refreshSetting;
  instance.cleanShopdata();
  instance.dailyAdpack.del(`${AD_COUPON_OFFER_ID}adlimit`);
  const giftIndex = isAutomatic ? shopRefreshList.indexOf(0) : -1;
  const hasGift = giftIndex >= 0;
  const offers = GameUtil.weightGetList(
    getFragmentOffersForOwnedEquipment(),
    hasGift ? RANDOM_OFFER_COUNT - 1 : RANDOM_OFFER_COUNT,
    'weight',
  );
  if (hasGift) {
    shopRefreshList[giftIndex] = 1;
    offers.splice(GameUtil.random(0, RANDOM_OFFER_COUNT - 1), 0, Cfg.BagShopItem.get(AD_COUPON_OFFER_ID)!);
  }
  offers.unshift(Cfg.BagShopItem.get(DIAMOND_OFFER_ID)!);
  for (const { id } of offers) instance.shopGoodspck.addGoods(id, 1, undefined, false);
  if (hasGift) Manager.storage.setArray(STORED_OFFERS_KEY, offers);
  else Manager.storage.remove(STORED_OFFERS_KEY);
  return offers;
}

/** Returns the fragment offers for equipment that the player owns. */
const getFragmentOffersForOwnedEquipment = (): Offer[] =>
  getOffersByType(Item.Equipfragments).filter(
    ({ weight = 0, equipId = 0 }) => weight > 0 && ModeBackpackHeroModel.instance.userEquipPack.has(equipId),
  );

/**
 * Returns the IDs of the current offers, in their displayed order if that was stored. Only the IDs are read from
 * storage, because everything else is in the table.
 */
function readCurrentOfferIds(): number[] {
  const offerIds = ModeBackpackHeroModel.instance.shopGoodspck.keys.map(Number);
  try {
    const storedOrder = Manager.storage.getArray<{ id: number }>(STORED_OFFERS_KEY, [])!.map(({ id }) => id);
    // Ignore the stored order if it belongs to older offers.
    if (offerIds.every((id) => storedOrder.includes(id)))
      return storedOrder.filter((id) => offerIds.includes(id));
  } catch {}
  return offerIds;
}
