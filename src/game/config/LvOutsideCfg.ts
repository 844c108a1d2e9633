import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface LvOutsideRow {
  id: number;
}

export class LvOutsideCfgReader extends TConfig<LvOutsideRow> {
  constructor() {
    super('LvOutside');
  }
}
