import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** Sent when the launcher starts to prepare the next soldier. */
    [ListenID.M36_Launcher_Anim]: [];
    /** Sent when the enemy's base has been hit. */
    [ListenID.M36_Update_Progress]: [];
  }
}
