import type { Goods } from './columns';
import { TConfig } from './TConfig';

/** A day of the seven-day sign-in. */
export interface SignRow {
  id: number;
  signReward: Goods[];
  /** For a claim after a video. */
  signAdReward: Goods[];
}

export class signCfgReader extends TConfig<SignRow> {
  constructor() {
    super('sign');
  }
}
