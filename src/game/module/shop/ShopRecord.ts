import { RecordVo } from '#game/vo/RecordVo';

/** A subscription card that the player has bought. */
export interface Subscription {
  /** ID of the card's row in the `PayShop` table. */
  id: number;
  /** Server time of the purchase, in milliseconds. */
  buyDay: number;
  /** Month and day of the latest claim, or an empty string before the first claim. */
  getRewardDay: string;
  getRewardNum: number;
}

export class ShopRecord extends RecordVo.Data {
  /** Number of purchases of each product, by the ID of its row. */
  orderList: Record<number, number> = {};
  /** The player's subscription cards, in the order in which they were bought. */
  subscribeList: Subscription[] = [];
}
