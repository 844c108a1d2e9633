import type { CallID } from '#game/CallID';
import type { PayShopRow } from '#game/config/PayShopCfg';
import type { ListenID } from '#game/ListenID';
import type { StoreProduct } from './ShopModel';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** Sent when the player has bought a product for real money. */
    [ListenID.Shop_BuyCharge]: [row: Readonly<PayShopRow>];
    [ListenID.Shop_ShopItemList]: [products: StoreProduct[]];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Shop_GetInfo]: () => void;
    [CallID.Shop_GetItem]: () => void;
    [CallID.Shop_GetProductList]: () => StoreProduct[] | undefined;
  }
}
