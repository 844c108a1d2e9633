import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** The turret has received a gate's buff. Emitted on the turret's node. */
    [ListenID.M34_GetBuff]: [];
  }
}
