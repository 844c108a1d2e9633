import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    /**
     * Covers the screen with a curtain (`LoadingMapView`) that displays the given text. `openCb` is called when the
     * curtain has closed, and `closeCb` when it has opened again.
     */
    [ListenID.Game_StartLoadMap]: [desc: string, openCb?: () => void, closeCb?: () => void];
  }
}
