import { TConfig } from './TConfig';

/** A product in the lobby's shop. */
export interface BagShopItemRow {
  id: number;
  /** The item that is sold. The shop's sections select their products by it. */
  type: number;
  title: string;
  /** May contain "%d", which is replaced with the number of purchases left today. */
  desc: string;
  getNum: number;
  bgpath: string;
  icon?: string;
  /**
   * Accepted payments: a currency, 5 for rewarded ads, or 21 for real money. The lists `costVal` and `dailyBuyCount`
   * contain the price and the daily limit for each of them.
   */
  costType: number[];
  costVal: number[];
  /** Daily limit for each payment, or -1 if there is none. */
  dailyBuyCount: number[];
  /** The equipment whose fragments are sold. */
  equipId?: number;
  /** Weight of the product when the daily shop is filled at random. */
  weight?: number;
  boxReward?: [item: number, count: number, extra: number][];
  payShopId?: number;
}

export class BagShopItemCfgReader extends TConfig<BagShopItemRow> {
  constructor() {
    super('BagShopItem');
  }
}
