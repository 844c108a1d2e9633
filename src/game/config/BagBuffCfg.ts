import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface BagBuffRow {
  id: number;
}

export class BagBuffCfgReader extends TConfig<BagBuffRow> {
  constructor() {
    super('BagBuff');
  }
}
