import type { TaskId } from '#game/config/ids';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Task_UpdateProgress]: [task: TaskId, amount?: number];
    [ListenID.Task_Jump]: [type: number];
    /** Resets the tasks of a period. `period` is 1 for the daily tasks and 2 for the weekly tasks. */
    [ListenID.Task_ClearData]: [period: number];
  }
}
