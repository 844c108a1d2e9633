import type { PayResult } from '#game/config/PayResult';
import type { PayShopRow } from '#game/config/PayShopCfg';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** Starts a purchase. `done` is called once with the store's result. */
    [ListenID.Pay_ToPay]: [row: Readonly<PayShopRow>, done: (result: PayResult) => void, extra?: unknown];
  }
}
