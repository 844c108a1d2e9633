import type { TaskId } from '#game/config/ids';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Task_UpdateProgress]: [task: TaskId, amount?: number];
    [ListenID.Task_Jump]: [type: number];
    /** 1 = the day's tasks, 2 = the week's. */
    [ListenID.Task_ClearData]: [period: number];
  }
}
