import { Component, component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/** Shows and hides the platform's ads together with the view on the same node. */
@component('CallComponent')
export class CallComponent extends Component {
  onShow(): void {
    Notifier.send(ListenID.Ad_ShowInsertAd);
    Notifier.send(ListenID.Ad_ShowBanner);
  }

  onHide(): void {
    Notifier.send(ListenID.Ad_HideBanner);
  }

  onHideFinish(): void {
    if (quorinSdk.isByteDance) (quorinSdk.sdk as { destroyInsertAd?: () => void }).destroyInsertAd?.();
  }
}
