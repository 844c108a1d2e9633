import { TConfig } from './TConfig';

/** Total experience that a hero needs to reach a level. */
export interface LevelExpRow {
  /** The hero's level. */
  id: number;
  levelUpExp: number;
}

export class LevelExpCfgReader extends TConfig<LevelExpRow> {
  constructor() {
    super('LevelExp');
  }
}
