import { TConfig } from './TConfig';

/** A step of the ladder of rewards for watched videos. */
export interface AdRewardRow {
  id: number;
  /** Videos that the step needs. */
  adcount: number;
  desc: string;
  /** Item given. */
  type: number;
  count: number;
}

export class adRewardCfgReader extends TConfig<AdRewardRow> {
  constructor() {
    super('adReward');
  }
}
