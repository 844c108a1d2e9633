import type { ListenID } from '#game/ListenID';
import type { Game } from '#game/module/fight/Game';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Main_OpenView]: [select?: number, tab?: number];
    [ListenID.Main_SetMainViewVisible]: [visible: boolean];
    [ListenID.Main_UpdateCurPage]: [tab: number, previousTab: number];
    /** Opens the lobby. By default, `select` is 2 and `tab` is 1. */
    [ListenID.BottomBar_OpenView]: [select?: number, tab?: number];
    [ListenID.BottomBar_SelectGame]: [mode: Game.Mode];
    [ListenID.JumpOpenMainView]: [tab: number];
  }
}
