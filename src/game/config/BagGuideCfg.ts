import { TConfig } from './TConfig';

/** A step of the tutorial for new players. Steps are identified by their POSITION in the table, not by their id. */
export interface BagGuideRow {
  id: number;
  /** If absent, there is no speech bubble. */
  desc?: string;
  /** If 1, a tap anywhere continues the tutorial. */
  btnClick?: number;
}

export class BagGuideCfgReader extends TConfig<BagGuideRow> {
  constructor() {
    super('BagGuide');
  }
}
