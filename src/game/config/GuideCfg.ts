import { TConfig } from './TConfig';

/**
 * A hint for new players. The hints of a chapter are displayed in the order of their `section`. The game doesn't use
 * this table yet.
 */
export interface GuideRow {
  id: number;
  chapter: number;
  section: number;
  desc: string[];
  /**
   * If set, the hint is only displayed after another hint. The list contains the type of the condition, which is always
   * 1, and the id of the other hint.
   */
  condition?: number[];
}

export class GuideCfgReader extends TConfig<GuideRow> {
  constructor() {
    super('Guide');
  }
}
