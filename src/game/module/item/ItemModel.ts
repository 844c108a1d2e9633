import { MVC } from '#game/framework/MVC';
import type { ItemService } from '#game/manager/services';
import type { Reward } from '#game/vo/Reward';
import { flyHome, onPickupToUI, showItemTips } from './flights';
import { arrToReward, briefRewardArrTo, randomFragment } from './rewards';

/** Makes rewards of what tables name, and lets them fly to their counters. */
export class ItemModel extends MVC.BaseModel implements ItemService {
  static readonly instance = new ItemModel();

  readonly randomFragment = randomFragment;
  readonly briefRewardArrTo = briefRewardArrTo;
  readonly arrToReward = arrToReward;
  readonly showItemTips = showItemTips;
  readonly onPickupToUI = onPickupToUI;
  readonly flyHome = flyHome;

  briefRewardTo(goods: readonly { id: number; num: number }[]): Reward[] {
    return goods.flatMap(({ id, num }) => briefRewardArrTo([[id, num]]));
  }
}
