import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface TowerCoinRewardRow {
  id: number;
}

export class TowerCoinRewardCfgReader extends TConfig<TowerCoinRewardRow> {
  constructor() {
    super('TowerCoinReward');
  }
}
