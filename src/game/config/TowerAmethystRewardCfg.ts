import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class TowerAmethystRewardCfgReader extends TConfig {
  constructor() {
    super('TowerAmethystReward');
  }
}
