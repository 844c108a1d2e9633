import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface TowerAmethystRewardRow {
  id: number;
}

export class TowerAmethystRewardCfgReader extends TConfig<TowerAmethystRewardRow> {
  constructor() {
    super('TowerAmethystReward');
  }
}
