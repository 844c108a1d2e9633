import { ScrollView } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';

/** Scrolls the shop to the offers for the goods that the player needs, if the shop has loaded. */
export function scrollShop(goods: number): void {
  const list = Notifier.call(CallID.M20_GetShopView)?.node.getComponentInChildren(ScrollView);
  // Diamonds are at the beginning of the list. Coins and boxes are at its end.
  list?.scrollToVerticalFraction(goods === Item.Diamond ? 1 : 0, 0.2);
}
