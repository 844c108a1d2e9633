import { TConfig } from '../TConfig';

export class LvCfgReader extends TConfig {
  constructor() {
    super('Lv');
  }
}
