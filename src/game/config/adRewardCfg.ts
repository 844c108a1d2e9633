import { TConfig } from './TConfig';

/** A step in the series of rewards for watching rewarded ads. */
export interface AdRewardRow {
  id: number;
  /** Number of rewarded ads that the step requires. */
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
