import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** Sent on the turret's node. */
    [ListenID.M34_GetBuff]: [];
  }
}
