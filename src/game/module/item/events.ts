import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { Reward } from '#game/vo/Reward';

/** A price that the player pays from the main item bag. `call` is only called if the player could pay. */
export interface ItemPayment {
  /** ID of the currency. */
  type: number;
  val: number;
  call: (code: number) => void;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    /** Sent when goods have changed. Without arguments, all views that display goods are updated. */
    [ListenID.Item_GoodsChange]: [bag?: string, id?: number | string, count?: number];
    /** Gives the player rewards, and displays them unless `show` is false. */
    [ListenID.Item_GetReward]: [rewards: Reward[], show?: boolean];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Item_User]: (payment: ItemPayment) => void;
  }
}
