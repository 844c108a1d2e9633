import type { PayResult } from '#game/config/PayResult';
import type { PayShopRow } from '#game/config/PayShopCfg';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** `done` hears the store's answer once. */
    [ListenID.Pay_ToPay]: [row: Readonly<PayShopRow>, done: (result: PayResult) => void, extra?: unknown];
  }
}
