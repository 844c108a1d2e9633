import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/** What a page of a gift view offers at the moment. */
export interface Offer {
  /** On its button. */
  text: string;
  /** Its tab bears a red dot. */
  isMarked: boolean;
  /** There is nothing to press any more. */
  isDone: boolean;
  press: () => void;
  /** Its tab is away where the host can't do it. */
  isMissing?: boolean;
}

/** Where the game was started from, as the hosts call it. */
export const FROM_SIDEBAR = '021036';
export const FROM_DESKTOP = '10002';

/** Puts the goods into the main bag at once. */
export function pay(goods: Record<number, number>): void {
  const { vo } = Manager;
  for (const [id, count] of Object.entries(goods)) vo.knapsackVo.addGoods(Number(id), count);
  vo.saveUserData();
  Notifier.send(ListenID.Main_ResetView);
}
