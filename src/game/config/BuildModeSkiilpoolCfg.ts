import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class BuildModeSkiilpoolCfgReader extends TConfig {
  constructor() {
    super('BuildModeSkiilpool');
  }
}
