import type { Goods } from './columnTypes';
import type { TaskId } from './ids';
import { TConfig } from './TConfig';

/** A task and its reward. */
export interface TaskRow {
  id: number;
  desc: string;
  /** 1: daily, 2: weekly, 3: once. */
  beyongd: number;
  type: TaskId;
  /** Count that must be reached. */
  value: number[];
  /** The first count is also the number of task points. */
  rewards: Goods[];
  /** Id of the previous task in a chain. */
  pre?: number;
}

export class TaskCfgReader extends TConfig<TaskRow> {
  constructor() {
    super('Task');
  }
}
