import { TConfig } from './TConfig';

export enum PayType {
  SinglePurchase = 1,
  /** Gives a reward every day until it expires. */
  Subscription = 2,
}

/** A product for real money. */
export interface PayShopRow {
  id: number;
  type: PayType;
  name: string;
  /** The product's id in the store. */
  productId: string;
  /** Price that is shown if the platform provides none. */
  buyValue: number;
  /** Item, count, item, count … */
  reward: number[][];
}

export class PayShopCfgReader extends TConfig<PayShopRow> {
  constructor() {
    super('PayShop');
  }
}
