import { MVC } from '#game/framework/MVC';
import type { ItemService } from '#game/manager/services';
import type { Reward } from '#game/vo/Reward';
import { flyIconsToCurrencyCounter, onPickupToUI, showItemTips } from './itemFlights';
import { arrToReward, briefRewardArrTo, randomFragment } from './rewards';

/** Creates rewards from table entries, and makes the icons of gained goods fly to their counters. */
export class ItemModel extends MVC.BaseModel implements ItemService {
  static readonly instance = new ItemModel();

  readonly randomFragment = randomFragment;
  readonly briefRewardArrTo = briefRewardArrTo;
  readonly arrToReward = arrToReward;
  readonly showItemTips = showItemTips;
  readonly onPickupToUI = onPickupToUI;
  readonly flyIconsToCurrencyCounter = flyIconsToCurrencyCounter;

  briefRewardTo(goods: readonly { id: number; num: number }[]): Reward[] {
    return goods.flatMap(({ id, num }) => briefRewardArrTo([[id, num]]));
  }
}
