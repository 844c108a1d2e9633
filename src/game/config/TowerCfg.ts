import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class TowerCfgReader extends TConfig {
  constructor() {
    super('Tower');
  }
}
