import { TConfig } from '../TConfig';

export class SliverCoinRewardCfgReader extends TConfig {
  constructor() {
    super('SliverCoinReward');
  }
}
