import { TConfig } from './TConfig';

/** A product for real money. */
export interface PayShopRow {
  id: number;
  /** 1 one-off, 2 subscription. */
  type: number;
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
