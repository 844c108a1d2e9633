import { TConfig } from './TConfig';

/** A step of the new player's guide, read by its POSITION in the table. */
export interface BagGuideRow {
  id: number;
  /** Absent: no bubble. */
  desc?: string;
  /** 1: a tap anywhere goes on. */
  btnClick?: number;
}

export class BagGuideCfgReader extends TConfig<BagGuideRow> {
  constructor() {
    super('BagGuide');
  }
}
