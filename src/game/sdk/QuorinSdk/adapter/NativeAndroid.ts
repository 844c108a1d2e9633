/*
 * Connects the game to a native Android shell: requests go out as shell calls, and answers come
 * back through two global callback objects. A rewarded ad is tracked as a request in
 * `rewardedAds`, which the shell's show, complete, close and fail events then update. Purchases
 * are only started here. Their outcome arrives later through `purchaseCallback` and is passed to
 * the game as the `payFinish` event, after the login at the earliest.
 */
import { nativeBridge, system } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import type { AdResultCallback, PurchaseOrder } from '../BaseSdk';
import { AndroidSdk } from './common/AndroidSdk';
import {
  type AdCallbacks,
  type AndroidAppShellCallbacks,
  callAndroidAppShell,
  exposeToAppShell,
  forwardProductListToShop,
} from './common/appShell';
import { DeferredActions } from './common/DeferredActions';
import { RewardedAds } from './common/RewardedAds';

/** The adapter for the Android app shell that supports in-app purchases and store reviews. */
export class NativeAndroid extends AndroidSdk {
  private readonly rewardedAds = new RewardedAds({
    messageAfterWatching: '看完广告',
    closedEarlyMessage: '未完整观看广告',
    failureMessage: '内容正在加载中，请稍后再试',
    canRewardAfterClosing: true,
  });
  private readonly actionsAfterLogin = new DeferredActions(ListenID.Login_Finish);
  private _privacyCallback: ((accepted: boolean) => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    exposeToAppShell<AdCallbacks>('unionSdkCallback', {
      onRewardVideoShow: () => this.rewardedAds.request?.markAsShown(true),
      onRewardVideoComplete: () => this.rewardedAds.request?.earnReward(),
      // The close event doesn't say whether the ad was watched, so false is passed here. Watching
      // to the end is recorded separately by `earnReward` when the complete event arrives.
      onRewardVideoClose: () => this.rewardedAds.close(false),
      onRewardVideoFail: () => this.rewardedAds.request?.fail(),
    });
    exposeToAppShell<Omit<AndroidAppShellCallbacks, 'getUuidCallback' | 'logoutCallback'>>('nativeAndroid', {
      onPrivacyAccept: () => this._privacyCallback?.(true),
      onPrivacyReject: () => this._privacyCallback?.(false),
      // The shell may report a purchase before the player's data is available, so the event waits
      // for `Login_Finish` if necessary. `Number` makes the code numeric even if it arrives as
      // text, for example '200' as 200.
      purchaseCallback: (code, productId) =>
        this.actionsAfterLogin.runOrDefer(() => system.emit('payFinish', Number(code), productId)),
    });
    Notifier.addCall(CallID.Shop_GetProductList, this.getProductList, this);
  }

  logout(): void {}

  /**
   * Accepts the privacy policy immediately, so that the game doesn't wait for the app shell's own dialog. The callback
   * is called again with the player's answer in that dialog.
   */
  override showPrivacy(onAnswer: (accepted: boolean) => void): void {
    this._privacyCallback = onAnswer;
    onAnswer(true);
  }

  showVideoAD(adUnit: string, result: AdResultCallback): void {
    if (!nativeBridge.isAvailable) {
      this.rewardedAds.reportUnsupported(result);
      return;
    }
    // While a request is pending, the new callback is handed over to it, and the shell isn't asked
    // for a second ad.
    if (this.rewardedAds.takeOverPendingRequest(result)) return;
    this.rewardedAds.startAdRequest(result);
    callAndroidAppShell('showRewardVideo', adUnit);
  }

  override goRate(): void {
    callAndroidAppShell('requestReview');
  }

  override toPay({ goodsId }: PurchaseOrder): void {
    callAndroidAppShell('purchase', String(goodsId));
  }

  override toSubscribe({ goodsId }: PurchaseOrder): void {
    callAndroidAppShell('subscribe', String(goodsId));
  }

  getProductList(): StoreProduct[] | undefined {
    return forwardProductListToShop(callAndroidAppShell('getProductList'));
  }
}
