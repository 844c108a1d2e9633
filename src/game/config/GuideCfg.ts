import { TConfig } from './TConfig';

/** A hint for new players. The hints of a chapter are displayed in the order of their `section`. */
export interface GuideRow {
  id: number;
  chapter: number;
  section: number;
  desc: string[];
  /** [1, id of the hint that must have been displayed first]. */
  condition?: number[];
}

export class GuideCfgReader extends TConfig<GuideRow> {
  constructor() {
    super('Guide');
  }
}
