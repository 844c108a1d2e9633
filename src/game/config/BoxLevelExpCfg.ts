import { TConfig } from './TConfig';

/** Experience that the shop's boxes need to reach their next level. */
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
