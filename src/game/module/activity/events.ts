import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Activity_OpenExchangeCode]: [isLive?: boolean];
    /** 1 adds a desktop shortcut, any other number adds the game to the frequently used ones. */
    [ListenID.Ks_SetGame]: [choice: number];
    [ListenID.ByteDance_Check_Gift]: [code: string | undefined, openView?: boolean];
    [ListenID.Platform_CheckScene]: [scene: string | undefined];
  }
}
