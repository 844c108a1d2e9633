import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface BuildModeSkiilpoolRow {
  id: number;
}

export class BuildModeSkiilpoolCfgReader extends TConfig<BuildModeSkiilpoolRow> {
  constructor() {
    super('BuildModeSkiilpool');
  }
}
