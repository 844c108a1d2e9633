import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface MapRow {
  id: number;
}

export class MapCfgReader extends TConfig<MapRow> {
  constructor() {
    super('Map');
  }
}
