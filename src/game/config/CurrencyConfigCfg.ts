import { TConfig } from './TConfig';

export { CurrencyConfigDefine } from './CurrencyConfigDefine';

/** Everything that a player can own or receive. Prices and rewards also use these ids. */
export interface CurrencyConfigRow {
  id: number;
  define: string;
  /** A value of `GameSeting.GoodsType`. */
  type: number;
  /** From 1 (common) to 4 (legendary). Determines the frame and the background. */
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
