import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/** The current state of a page in a gift view. */
export interface GiftOffer {
  /** Text of the button. */
  text: string;
  /** Whether the tab has a red dot. */
  hasRedDot: boolean;
  /** Whether the button is disabled, because there is nothing left to do. */
  isDone: boolean;
  onPress: () => void;
  /** Whether the tab is hidden, because the host doesn't support it. */
  isHidden?: boolean;
}

/** Scene codes with which the hosts report where the game was started from. */
export const SIDEBAR_LAUNCH_SCENE = '021036';
export const DESKTOP_LAUNCH_SCENE = '10002';

/** Adds the goods to the main bag and saves at once. */
export function grantGoods(goods: Record<number, number>): void {
  const { vo } = Manager;
  for (const [id, count] of Object.entries(goods)) vo.knapsackVo.addGoods(Number(id), count);
  vo.saveUserData();
  Notifier.send(ListenID.Main_ResetView);
}
