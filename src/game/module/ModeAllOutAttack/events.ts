import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** The launcher has started to prepare the next soldier. */
    [ListenID.M36_Launcher_Anim]: [];
    /** The enemy's base was hit. */
    [ListenID.M36_Update_Progress]: [];
  }
}
