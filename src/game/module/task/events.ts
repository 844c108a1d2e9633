import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** `type` is a row of `TaskType`. */
    [ListenID.Task_UpdateProgress]: [type: number, amount?: number];
    [ListenID.Task_Jump]: [type: number];
    /** 1 = the day's tasks, 2 = the week's. */
    [ListenID.Task_ClearData]: [period: number];
  }
}
