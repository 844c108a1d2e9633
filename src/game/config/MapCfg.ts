import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class MapCfgReader extends TConfig {
  constructor() {
    super('Map');
  }
}
