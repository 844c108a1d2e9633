import type { ListenID } from '#game/ListenID';
import type { Game } from '#game/module/fight/Game';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Main_OpenView]: [select?: number, tab?: number];
    [ListenID.Main_SetMainViewVisible]: [visible: boolean];
    [ListenID.Main_UpdateCurPage]: [tab: number, previousTab: number];
    /** Opens the lobby. The arguments have no effect, because only the former lobby had tabs. */
    [ListenID.BottomBar_OpenView]: [select?: number, tab?: number];
    [ListenID.BottomBar_SelectGame]: [mode: Game.Mode];
    [ListenID.JumpOpenMainView]: [tab: number];
  }
}
