import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** The turret has received the buff of a gate. Emitted on the turret's node. */
    [ListenID.M34_GetBuff]: [];
  }
}
