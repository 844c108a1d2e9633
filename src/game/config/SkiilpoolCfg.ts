import { TConfig } from './TConfig';

/** What a hero is offered at a fight level, and when events come. */
export interface SkiilpoolRow {
  id: number;
  lv: number;
  /** JSON: [event, second] each. */
  element: string;
  lvupPool: number[];
  norPassPool: number[];
  advPassPool: number[];
  norBuffPool: number[];
  advBuffPool: number[];
}

export class SkiilpoolCfgReader extends TConfig<SkiilpoolRow> {
  constructor() {
    super('Skiilpool');
  }
}
