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

export class PurchaseRecord extends RecordVo.Data {
  /** How many times each product was bought, keyed by product row ID. */
  orderList: Record<number, number> = {};
  /** The player's subscription cards, in the order in which they were bought. */
  subscribeList: Subscription[] = [];
}
