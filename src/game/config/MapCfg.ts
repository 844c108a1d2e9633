import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class MapCfgReader extends TConfig {
  constructor() {
    super('Map');
  }
}
