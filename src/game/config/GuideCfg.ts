import { TConfig } from './TConfig';

/** A hint for new players. The hints of a chapter are displayed in the order of their `section`. */
export interface GuideRow {
  id: number;
  chapter: number;
  section: number;
  desc: string[];
  /** The hint is only displayed after another one. The list contains 1 and the id of that hint. */
  condition?: number[];
}

export class GuideCfgReader extends TConfig<GuideRow> {
  constructor() {
    super('Guide');
  }
}
