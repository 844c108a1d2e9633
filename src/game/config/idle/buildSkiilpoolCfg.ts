import { TConfig } from '../TConfig';

export class buildSkiilpoolCfgReader extends TConfig {
  constructor() {
    super('buildSkiilpool');
  }
}
