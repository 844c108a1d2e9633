import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface TowerRow {
  id: number;
}

export class TowerCfgReader extends TConfig<TowerRow> {
  constructor() {
    super('Tower');
  }
}
