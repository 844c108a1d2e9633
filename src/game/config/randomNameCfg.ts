import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class randomNameCfgReader extends TConfig {
  constructor() {
    super('randomName');
  }
}
