import { RecordVo } from '#game/vo/RecordVo';

/** A subscription card that the player has bought. */
export interface Subscription {
  /** Id of the card's row in the shop. */
  id: number;
  /** Server time of the purchase, in milliseconds. */
  buyDay: number;
  /** Month and day of the latest claim. Empty before the first claim. */
  getRewardDay: string;
  getRewardNum: number;
}

export class ShopRecord extends RecordVo.Data {
  /** Number of purchases of each row. */
  orderList: Record<number, number> = {};
  /** The player's cards, in the order in which they were bought. */
  subscribeList: Subscription[] = [];
}
