import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { Reward } from '#game/vo/Reward';

/** A price to be paid from the main bag. `call` is only called if it was paid. */
export interface ItemPayment {
  /** The currency's id. */
  type: number;
  val: number;
  call: (code: number) => void;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    /** Without arguments, all views that display goods are updated. */
    [ListenID.Item_GoodsChange]: [bag?: string, id?: number | string, count?: number];
    /** Shows the rewards to the player, unless `show` is false. */
    [ListenID.Item_GetReward]: [rewards: Reward[], show?: boolean];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Item_User]: (payment: ItemPayment) => void;
  }
}
