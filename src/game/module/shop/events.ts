import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Shop_ShopItemList]: [
      products: { product: string; formattedPrice: string; formPrice?: string }[],
    ];
  }
}

declare module '#game/CallID' {
  interface CallAnswerers {
    [CallID.Shop_GetInfo]: () => void;
    [CallID.Shop_GetItem]: () => void;
  }
}
