import { TConfig } from './TConfig';

/** Points needed to complete a level of the shop's boxes. */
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
