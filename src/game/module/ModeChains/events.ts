import type { CallID } from '#game/CallID';
import type { MVC } from '#game/framework/MVC';
import type { ListenID } from '#game/ListenID';
import type { Level } from '#game/vo/Level';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** The parameter in `args` identifies the level, as in `Game_Load`. */
    [ListenID.Game_NextLV]: [args: MVC.OpenArgs];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Game_GetLeverVo]: () => Level.Mgr | undefined;
  }
}
