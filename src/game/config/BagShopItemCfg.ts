import { TConfig } from './TConfig';

/** Goods of the lobby shop. */
export interface BagShopItemRow {
  id: number;
  /** Item given; the shop's sections pick their goods by it. */
  type: number;
  title: string;
  /** May hold "%d": purchases left today. */
  desc: string;
  getNum: number;
  bgpath: string;
  icon?: string;
  /** Accepted payments, side by side with price and daily limit: a currency, 5 videos, 21 money. */
  costType: number[];
  costVal: number[];
  /** -1: no limit. */
  dailyBuyCount: number[];
  /** Equipment whose fragments are sold. */
  equipId?: number;
  /** Chance to be drawn for the daily shop. */
  weight?: number;
  boxReward?: [item: number, count: number, extra: number][];
  payShopId?: number;
}

export class BagShopItemCfgReader extends TConfig<BagShopItemRow> {
  constructor() {
    super('BagShopItem');
  }
}
