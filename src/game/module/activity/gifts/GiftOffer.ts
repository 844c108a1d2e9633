import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/** A gift on one page of a gift view, and the current state of that page. */
export interface GiftOffer {
  /** Text of the button. */
  text: string;
  /** Whether the tab has a notification badge (red dot). */
  hasRedDot: boolean;
  /** Whether the button is disabled because there is nothing left to do. */
  isButtonDisabled: boolean;
  onPress: () => void;
  /** Whether the tab is hidden because the platform doesn't support the gift. */
  isHidden?: boolean;
}

/** Gives the player the goods and saves immediately. `goods` contains the amounts, keyed by the ID of the goods. */
export function grantGoods(goods: Record<number, number>): void {
  const { vo } = Manager;
  for (const [id, count] of Object.entries(goods)) vo.knapsackVo.addGoods(Number(id), count);
  vo.saveUserData();
  Notifier.send(ListenID.Main_ResetView);
}
