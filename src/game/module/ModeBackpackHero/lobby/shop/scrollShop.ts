import { ScrollView } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';

/**
 * Scrolls the list of the shop, if the shop has loaded. `position` is 1 for the beginning of the list, and 0 for the
 * end.
 */
export function scrollShop(position: number): void {
  const list = Notifier.call(CallID.M20_GetShopView)?.node.getComponentInChildren(ScrollView);
  list?.scrollToVerticalFraction(position, 0.2);
}
