import { TConfig } from './TConfig';

/** A step of the older guide, looked up by chapter and section. */
export interface GuideRow {
  id: number;
  chapter: number;
  section: number;
  desc: string[];
  /** [1, id of the step that must be completed first]. */
  condition?: number[];
}

export class GuideCfgReader extends TConfig<GuideRow> {
  constructor() {
    super('Guide');
  }
}
