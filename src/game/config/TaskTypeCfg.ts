import { TConfig } from './TConfig';

/** Kinds of task. */
export interface TaskTypeRow {
  taskTypeId: number;
  /** Where its Go button leads; 0 nowhere. */
  gotoId: number;
}

export class TaskTypeCfgReader extends TConfig<TaskTypeRow> {
  constructor() {
    super('TaskType');
  }
}
