import { RecordVo } from '#game/vo/RecordVo';

/** A card that the player bought. */
export interface Subscription {
  /** Its row in the shop. */
  id: number;
  /** Server time of the purchase, in ms. */
  buyDay: number;
  /** Month and day of the last claim; empty before the first. */
  getRewardDay: string;
  getRewardNum: number;
}

export class ShopRecord extends RecordVo.Data {
  /** How often each row was bought. */
  orderList: Record<number, number> = {};
  /** In the order of their purchase. */
  subscribeList: Subscription[] = [];
}
