import { TConfig } from './TConfig';

export { CurrencyConfigDefine } from './CurrencyConfigDefine';

/** Everything that a player can hold or be given; also the ids in prices and rewards. */
export interface CurrencyConfigRow {
  id: number;
  define: string;
  /** `GameSeting.GoodsType` */
  type: number;
  /** 1 common to 4 legendary: frame and background. */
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
