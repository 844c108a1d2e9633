import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { COUPON_GIFT, DIAMONDS, type Offer, offersOf } from './offers';

/** A list with the gift is kept apart, since the gift stands anywhere in it. */
const STORED = 'saveShopList';
/** Offers beside the diamonds. */
const DRAWN = 5;
const USED_UP = -1;

const today = () => Manager.vo.userVo.dailyData;

/** What the daily shop offers now: the same until its time is up, the player renews it, or a new day begins. */
export function dailyOffers(): Offer[] {
  const [seconds, count] = Manager.vo.switchVo.refreshSetting;
  today().shop_refreshCd ||= seconds;
  today().shop_refreshCount ||= count;
  const known = storedIds().flatMap((id) => Cfg.BagShopItem.find({ id }) ?? []);
  return known.length > 0 ? known : renewOffers(true);
}

/**
 * The lobby's energy clock takes the seconds off, and those for which the player was away. A new day has neither seconds
 * nor offers yet; it alone brings others where the switches set no seconds.
 */
export function isTimeUp(): boolean {
  const [seconds] = Manager.vo.switchVo.refreshSetting;
  return seconds > 0 ? today().shop_refreshCd <= 0 : ModeBackpackHeroModel.instance.shopGoodspck.size === 0;
}

/** One of the day's renewals, whose video has been watched. */
export function renewForVideo(): void {
  today().shop_refreshCount = today().shop_refreshCount - 1 || USED_UP;
  renewOffers(false);
}

/** Draws others. Twice a day those that come by themselves bring a gift of coupons. */
export function renewOffers(bySelf: boolean): Offer[] {
  const { instance } = ModeBackpackHeroModel;
  const { shopRefreshList } = today();
  if (bySelf) [today().shop_refreshCd] = Manager.vo.switchVo.refreshSetting;
  instance.cleanShopdata();
  instance.dailyAdpack.del(`${COUPON_GIFT}adlimit`);
  const gift = bySelf ? shopRefreshList.indexOf(0) : -1;
  const hasGift = gift >= 0;
  const offers = GameUtil.weightGetList(ownFragments(), hasGift ? DRAWN - 1 : DRAWN, 'weight');
  if (hasGift) {
    shopRefreshList[gift] = 1;
    offers.splice(GameUtil.random(0, DRAWN - 1), 0, Cfg.BagShopItem.get(COUPON_GIFT)!);
  }
  offers.unshift(Cfg.BagShopItem.get(DIAMONDS)!);
  for (const { id } of offers) instance.shopGoodspck.addGoods(id, 1, undefined, false);
  if (hasGift) Manager.storage.setArray(STORED, offers);
  else Manager.storage.remove(STORED);
  return offers;
}

/** Fragments of equipment that the player owns, in packs. */
const ownFragments = (): Offer[] =>
  offersOf(Item.Equipfragments).filter(
    ({ weight = 0, equipId = 0 }) => weight > 0 && ModeBackpackHeroModel.instance.userEquipPack.has(equipId),
  );

/** In the order in which they were drawn, where that was kept. Only its ids count: prices are those of the table. */
function storedIds(): number[] {
  const drawn = ModeBackpackHeroModel.instance.shopGoodspck.keys.map(Number);
  try {
    const order = Manager.storage.getArray<{ id: number }>(STORED, [])!.map(({ id }) => id);
    // It may be that of another day or page.
    if (drawn.every((id) => order.includes(id))) return order.filter((id) => drawn.includes(id));
  } catch {}
  return drawn;
}
