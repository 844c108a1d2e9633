import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class TowerAmethystRewardCfgReader extends TConfig {
  constructor() {
    super('TowerAmethystReward');
  }
}
