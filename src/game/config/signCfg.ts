import type { Goods } from './columnTypes';
import { TConfig } from './TConfig';

/** A day of the seven-day sign-in bonus. */
export interface SignRow {
  id: number;
  signReward: Goods[];
  /** Reward for claiming the day with a rewarded ad. */
  signAdReward: Goods[];
}

export class signCfgReader extends TConfig<SignRow> {
  constructor() {
    super('sign');
  }
}
