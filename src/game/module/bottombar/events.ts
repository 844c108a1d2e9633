import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Main_OpenView]: [select?: number, tab?: number];
    [ListenID.Main_SetMainViewVisible]: [visible: boolean];
    /** Page 2 and its first tab unless given. */
    [ListenID.BottomBar_OpenView]: [select?: number, tab?: number];
    [ListenID.JumpOpenMainView]: [tab: number];
  }
}
