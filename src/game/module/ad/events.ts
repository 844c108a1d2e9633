import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';

declare module '#game/ListenID' {
  interface ListenArgs {
    /**
     * Requests a rewarded ad. `done` may be called several times, for example when the ad starts and when it ends. Only
     * `COMPLETE` entitles the player to the reward.
     *
     * An ad that was reported as failed may still play later. If the player has done something else by then, the player
     * gets a coupon instead of the reward, and `done` doesn't receive `COMPLETE`. Otherwise, `done` is called again,
     * perhaps after the requesting view has closed. In that case, use `Manager.AD.grantCompensationCoupon` to make up for
     * the missed reward.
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
