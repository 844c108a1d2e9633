import { TConfig } from './TConfig';

/** A type of task. */
export interface TaskTypeRow {
  taskTypeId: number;
  /** Where the task's "Go" button leads, or 0 if it leads nowhere. */
  gotoId: number;
}

export class TaskTypeCfgReader extends TConfig<TaskTypeRow> {
  constructor() {
    super('TaskType');
  }
}
