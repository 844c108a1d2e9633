import { TConfig } from './TConfig';

/** What a hero is offered in a level, and when its events happen. */
export interface SkiilpoolRow {
  id: number;
  lv: number;
  /** JSON: a list of [event, second] pairs. */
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
