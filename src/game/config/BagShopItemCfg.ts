import { TConfig } from './TConfig';

/** A product in the lobby's shop. */
export interface BagShopItemRow {
  id: number;
  /** Id of the goods that are sold. The shop's sections select their products by this id. */
  type: number;
  title: string;
  /** Description, as rich text. Not displayed if the product requires a rewarded ad. */
  desc: string;
  getNum: number;
  bgpath: string;
  icon?: string;
  /**
   * Accepted payment methods: the id of a currency, 5 for a rewarded ad, or 21 for real money. For each method,
   * `costVal` contains the price and `dailyBuyCount` the daily limit.
   */
  costType: number[];
  costVal: number[];
  /**
   * Daily limit for each payment method, or -1 if there is none. Most limits start again when the daily shop is
   * refreshed.
   */
  dailyBuyCount: number[];
  /** Id of the equipment whose fragments are sold. */
  equipId?: number;
  /** Weight of the product when the daily shop is filled at random. */
  weight?: number;
  boxReward?: [id: number, count: number, extra: number][];
  payShopId?: number;
}

export class BagShopItemCfgReader extends TConfig<BagShopItemRow> {
  constructor() {
    super('BagShopItem');
  }
}
