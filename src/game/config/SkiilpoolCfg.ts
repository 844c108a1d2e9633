import { TConfig } from './TConfig';

/** The cards that a hero is offered in a level, and the times of the level's events. */
export interface SkiilpoolRow {
  id: number;
  lv: number;
  /** JSON with a list of [event, second] pairs. */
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
