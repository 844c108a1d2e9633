import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { addToDailyPurchaseCount, checkDailyBuyLimit, getOfferPrice, type Offer } from '../shop/offers';
import { pay } from '../shop/purchases';
import { showRewardedAd } from '../shop/showRewardedAd';
import { hasBoxToOpen, openBox } from './boxes';

const getBasePrice = ({ costType, costVal }: Offer, currency: Item): number =>
  costVal[costType.indexOf(currency)] ?? 0;

/**
 * Buys a box with diamonds or a key, and opens it. If the player pays with diamonds, the price is added to the box
 * experience. Does nothing while another box is being opened.
 */
export function buyBox(box: Offer, currency: number): void {
  if (hasBoxToOpen() || !pay(box, currency, getOfferPrice(box, currency))) return;
  openBox(box, currency === Item.Diamond ? getBasePrice(box, currency) : 0);
  Notifier.send(ListenID.Task_UpdateProgress, TaskId.OpenBox);
}

/**
 * Shows a rewarded ad, and opens the box when the player has watched enough ads for it. The player gets half as much
 * box experience as for a box that costs diamonds.
 */
export function openBoxForAd(box: Offer): void {
  if (hasBoxToOpen() || checkDailyBuyLimit(box, Item.Vedio) === 0) return;
  showRewardedAd(box.type === Item.Box ? 'ShopAdGetBox' : 'ShopAdGetAdvBox', () => {
    const { dailyAdpack } = ModeBackpackHeroModel.instance;
    const countKey = `${box.id}adcount`;
    dailyAdpack.addGoods(countKey);
    if (dailyAdpack.has(countKey) < getBasePrice(box, Item.Vedio)) return;
    dailyAdpack.del(countKey);
    addToDailyPurchaseCount(box, Item.Vedio);
    openBox(box, getBasePrice(box, Item.Diamond) / 2);
  });
}
