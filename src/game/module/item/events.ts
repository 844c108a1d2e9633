import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { Reward } from '#game/vo/Reward';

/** A price to pay from the main item bag; `call` runs only when it was paid. */
export interface ItemPayment {
  /** The currency's id. */
  type: number;
  val: number;
  call: (code: number) => void;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    /** Without arguments: whoever shows goods reads them again. */
    [ListenID.Item_GoodsChange]: [bag?: string, id?: number | string, count?: number];
    /** The player sees what came unless `show` is false. */
    [ListenID.Item_GetReward]: [rewards: Reward[], show?: boolean];
  }
}

declare module '#game/CallID' {
  interface CallAnswerers {
    [CallID.Item_User]: (payment: ItemPayment) => void;
  }
}
