import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';

declare module '#game/ListenID' {
  interface ListenArgs {
    /**
     * Requests a rewarded ad. `done` may first be called when the ad starts, but only `COMPLETE` entitles the player to
     * the reward. If an ad that was reported as failed plays later, `done` is called again, perhaps after the
     * requesting view has closed. Use `Manager.AD.grantReplacementCoupon` to make up for the missed reward.
     */
    [ListenID.Ad_ShowVideo]: [done: (code: VideoAdCode) => void];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    /** Returns 1 if the player watched an ad, otherwise the currency ID of the coupon that replaced it. */
    [CallID.Ad_VideoType]: () => number | undefined;
    [CallID.Ad_ModeVideoNum]: () => number;
  }
}
