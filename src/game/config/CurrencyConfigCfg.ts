import { TConfig } from './TConfig';

export { CurrencyConfigDefine } from './CurrencyConfigDefine';

/** Goods: everything that a player can own, spend or receive. Prices and rewards refer to goods by these ids. */
export interface CurrencyConfigRow {
  id: number;
  define: string;
  /** A value of `GameSeting.GoodsType`. */
  type: number;
  /** Rarity from 1 (common) to 4 (legendary). Determines the frame and the background of the icon. */
  rarity: number;
  name: string;
  desc?: string;
  icon: string;
}

export class CurrencyConfigCfgReader extends TConfig<CurrencyConfigRow> {
  constructor() {
    super('CurrencyConfig');
  }
}
