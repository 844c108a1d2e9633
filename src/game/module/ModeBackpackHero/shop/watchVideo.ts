import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { oneResult } from '#game/sdk/QuorinSdk/oneResult';

function report(Scene: string, Type: 'click' | 'success'): void {
  const ADType = Notifier.call(CallID.Ad_VideoType);
  const fight = Notifier.call(CallID.Fight_GetCutGameData);
  Notifier.send(ListenID.Event_SendEvent, 'reward_btn', { Type, Scene, ADType, ...fight });
}

/** Shows the player a video; `done` runs once, when he has watched it to its end. `scene` names the offer in reports. */
export function watchVideo(scene: string, done: () => void): void {
  report(scene, 'click');
  const onResult = oneResult((code) => {
    if (code !== VideoAdCode.COMPLETE) return;
    report(scene, 'success');
    done();
  });
  Notifier.send(ListenID.Ad_ShowVideo, onResult);
}
