import type { Goods } from './columnTypes';
import type { TaskId } from './ids';
import { TConfig } from './TConfig';

/** A task and its reward. */
export interface TaskRow {
  id: number;
  desc: string;
  /** 1: daily task, 2: weekly task, 3: one-time task. */
  beyongd: number;
  type: TaskId;
  /** Count at which the task is complete. */
  value: number[];
  /** Goods that the player receives. For daily and weekly tasks, the first entry contains the task points. */
  rewards: Goods[];
  /** Id of the previous task, if the task belongs to a chain. */
  pre?: number;
}

export class TaskCfgReader extends TConfig<TaskRow> {
  constructor() {
    super('Task');
  }
}
