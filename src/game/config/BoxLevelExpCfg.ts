import { TConfig } from './TConfig';

/** Points needed to pass a level of the shop boxes. */
export interface BoxLevelExpRow {
  /** The level. */
  id: number;
  BoxlvExp: number;
}

export class BoxLevelExpCfgReader extends TConfig<BoxLevelExpRow> {
  constructor() {
    super('BoxLevelExp');
  }
}
