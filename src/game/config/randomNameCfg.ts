import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface RandomNameRow {
  id: number;
}

export class randomNameCfgReader extends TConfig<RandomNameRow> {
  constructor() {
    super('randomName');
  }
}
