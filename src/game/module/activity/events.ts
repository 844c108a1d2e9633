import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Activity_OpenExchangeCode]: [isLive?: boolean];
    /**
     * Creates a shortcut to the game: on the desktop if `choice` is 1, otherwise in the list of frequently used apps.
     */
    [ListenID.Ks_SetGame]: [choice: number];
    [ListenID.ByteDance_Check_Gift]: [code: string | undefined, openView?: boolean];
    [ListenID.Platform_CheckScene]: [scene: string | undefined];
  }
}
