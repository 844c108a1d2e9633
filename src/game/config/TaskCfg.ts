import type { Goods } from './columns';
import type { TaskId } from './ids';
import { TConfig } from './TConfig';

/** A task and its reward. */
export interface TaskRow {
  id: number;
  desc: string;
  /** 1 a day, 2 a week, 3 once. */
  beyongd: number;
  type: TaskId;
  /** Count to reach. */
  value: number[];
  /** The first count is also the task's points. */
  rewards: Goods[];
  /** Step before this one. */
  pre?: number;
}

export class TaskCfgReader extends TConfig<TaskRow> {
  constructor() {
    super('Task');
  }
}
