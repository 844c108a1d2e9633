import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /** The curtain's text, then what runs when it has closed and when it opens again. */
    [ListenID.Game_StartLoadMap]: [desc: string, openCb?: () => void, closeCb?: () => void];
  }
}
