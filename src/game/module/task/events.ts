import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Task_UpdateProgress]: [type: number, amount?: number];
    /** 1 = the day's tasks, 2 = the week's. */
    [ListenID.Task_ClearData]: [period: number];
  }
}
