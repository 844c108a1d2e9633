import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';

declare module '#game/ListenID' {
  interface ListenArgs {
    /**
     * Requests a rewarded ad. `done` may be called first when the ad starts, but only `COMPLETE` entitles the player to
     * the reward. An ad that was given up may still run later. `done` is then called again, perhaps after the view that
     * requested the ad has closed. `Manager.AD.grantReplacementCoupon` then gives the player the missed reward.
     */
    [ListenID.Ad_ShowVideo]: [done: (code: VideoAdCode) => void];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    /** 1 if a video was watched, otherwise the currency id of the coupon that replaced it. */
    [CallID.Ad_VideoType]: () => number | undefined;
    [CallID.Ad_ModeVideoNum]: () => number;
  }
}
