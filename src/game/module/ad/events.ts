import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';

declare module '#game/ListenID' {
  interface ListenArgs {
    /**
     * The answer may first say that the video is showing; only COMPLETE pays. A video that was given up may still come: then
     * it is answered anew, perhaps when the view that asked has gone. What it was to bring is made up for by
     * `Manager.AD.makeUp`.
     */
    [ListenID.Ad_ShowVideo]: [done: (code: VideoAdCode) => void];
  }
}

declare module '#game/CallID' {
  interface CallAnswerers {
    /** 1 for a played video, else the currency id of the coupon that stood in for it. */
    [CallID.Ad_VideoType]: () => number | undefined;
    [CallID.Ad_ModeVideoNum]: () => number;
  }
}
