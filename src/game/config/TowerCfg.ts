import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class TowerCfgReader extends TConfig {
  constructor() {
    super('Tower');
  }
}
