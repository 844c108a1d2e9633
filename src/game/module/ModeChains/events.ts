import type { CallID } from '#game/CallID';
import type { MVC } from '#game/framework/MVC';
import type { ListenID } from '#game/ListenID';
import type { Level } from '#game/vo/Level';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** `args.param` identifies the next level. */
    [ListenID.Game_NextLV]: [args: MVC.OpenArgs];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Game_GetLeverVo]: () => Level.Mgr | undefined;
  }
}
