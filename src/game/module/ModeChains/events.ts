import type { CallID } from '#game/CallID';
import type { Level } from '#game/vo/Level';

declare module '#game/CallID' {
  interface CallAnswerers {
    [CallID.Game_GetLeverVo]: () => Level.Mgr | undefined;
  }
}
