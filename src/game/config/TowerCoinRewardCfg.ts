import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class TowerCoinRewardCfgReader extends TConfig {
  constructor() {
    super('TowerCoinReward');
  }
}
