import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class BuildModeSkiilpoolCfgReader extends TConfig {
  constructor() {
    super('BuildModeSkiilpool');
  }
}
