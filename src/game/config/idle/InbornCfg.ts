import { TConfig } from '../TConfig';

export class InbornCfgReader extends TConfig {
  constructor() {
    super('Inborn');
  }
}
