import { TConfig } from './TConfig';

/** The total experience that a hero needs for a level. */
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
