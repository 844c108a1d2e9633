import { TConfig } from './TConfig';

export enum PayKind {
  OneOff = 1,
  /** Brings something each day, for as long as it holds. */
  Subscription = 2,
}

/** A product for real money. */
export interface PayShopRow {
  id: number;
  type: PayKind;
  name: string;
  /** The store's own id. */
  productId: string;
  /** Price where the platform names none. */
  buyValue: number;
  /** Item, count, item, count … */
  reward: number[][];
}

export class PayShopCfgReader extends TConfig<PayShopRow> {
  constructor() {
    super('PayShop');
  }
}
