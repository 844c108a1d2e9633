import { TConfig } from '../TConfig';

export class tdSkiilpoolCfgReader extends TConfig {
  constructor() {
    super('tdSkiilpool');
  }
}
