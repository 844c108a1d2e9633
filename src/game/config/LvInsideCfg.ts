import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface LvInsideRow {
  id: number;
}

export class LvInsideCfgReader extends TConfig<LvInsideRow> {
  constructor() {
    super('LvInside');
  }
}
