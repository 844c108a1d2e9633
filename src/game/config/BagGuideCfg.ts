import { TConfig } from './TConfig';

/** A step of the tutorial for new players. The code refers to steps by their position in the table, not by their id. */
export interface BagGuideRow {
  id: number;
  /** Text of the speech bubble. If absent, there is no speech bubble. */
  desc?: string;
  /** If 1, a tap anywhere continues the tutorial. */
  btnClick?: number;
}

export class BagGuideCfgReader extends TConfig<BagGuideRow> {
  constructor() {
    super('BagGuide');
  }
}
