import { TConfig } from './TConfig';

/** One of the rewards for watching rewarded ads. */
export interface AdRewardRow {
  id: number;
  /** Number of rewarded ads that the reward requires. */
  adcount: number;
  desc: string;
  /** Id of the goods that the player receives. */
  type: number;
  count: number;
}

export class adRewardCfgReader extends TConfig<AdRewardRow> {
  constructor() {
    super('adReward');
  }
}
