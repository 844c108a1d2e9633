import { TConfig } from './TConfig';

/** Total experience at which a hero's level begins. */
export interface LevelExpRow {
  /** The level. */
  id: number;
  levelUpExp: number;
}

export class LevelExpCfgReader extends TConfig<LevelExpRow> {
  constructor() {
    super('LevelExp');
  }
}
