import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class TowerCoinRewardCfgReader extends TConfig {
  constructor() {
    super('TowerCoinReward');
  }
}
