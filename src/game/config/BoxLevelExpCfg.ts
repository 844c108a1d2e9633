import { TConfig } from './TConfig';

/** Points that are needed to complete a level of the shop's boxes. */
export interface BoxLevelExpRow {
  /** Level of the boxes. */
  id: number;
  BoxlvExp: number;
}

export class BoxLevelExpCfgReader extends TConfig<BoxLevelExpRow> {
  constructor() {
    super('BoxLevelExp');
  }
}
