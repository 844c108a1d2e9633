import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { withoutRepeatedResults } from '#game/sdk/QuorinSdk/callbackFilters';

function report(Scene: string, Type: 'click' | 'success'): void {
  const ADType = Notifier.call(CallID.Ad_VideoType);
  const fight = Notifier.call(CallID.Fight_GetCutGameData);
  Notifier.send(ListenID.Event_SendEvent, 'reward_btn', { Type, Scene, ADType, ...fight });
}

/**
 * Shows a rewarded ad, and calls `onWatched` once if the player has watched it to the end. `scene` identifies the offer
 * in the analytics.
 */
export function showRewardedAd(scene: string, onWatched: () => void): void {
  report(scene, 'click');
  const onResult = withoutRepeatedResults((code) => {
    if (code !== VideoAdCode.COMPLETE) return;
    report(scene, 'success');
    onWatched();
  });
  Notifier.send(ListenID.Ad_ShowVideo, onResult);
}
