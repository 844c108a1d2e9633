import { TConfig } from './TConfig';

export enum PayType {
  SinglePurchase = 1,
  /** The player receives a reward every day until the subscription expires. */
  Subscription = 2,
}

/** A product that is sold for real money. */
export interface PayShopRow {
  id: number;
  type: PayType;
  name: string;
  /** Id of the product in the store. */
  productId: string;
  /** Price that is displayed if the platform doesn't provide one. */
  buyValue: number;
  /** The goods that the player receives, as ids and counts. */
  reward: number[][];
}

export class PayShopCfgReader extends TConfig<PayShopRow> {
  constructor() {
    super('PayShop');
  }
}
