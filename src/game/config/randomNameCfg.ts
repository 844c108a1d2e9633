import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class randomNameCfgReader extends TConfig {
  constructor() {
    super('randomName');
  }
}
