import { TConfig } from './TConfig';

/** A step in the series of rewards for watching ads. */
export interface AdRewardRow {
  id: number;
  /** Number of ads that the step requires. */
  adcount: number;
  desc: string;
  /** The item that the player receives. */
  type: number;
  count: number;
}

export class adRewardCfgReader extends TConfig<AdRewardRow> {
  constructor() {
    super('adReward');
  }
}
