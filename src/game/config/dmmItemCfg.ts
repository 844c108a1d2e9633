import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface DmmItemRow {
  id: number;
}

export class dmmItemCfgReader extends TConfig<DmmItemRow> {
  constructor() {
    super('dmmItem');
  }
}
