import { native, system } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import type { AdResult, PayOrder } from '../BaseSdk';
import { AndroidSdk } from './common/AndroidSdk';
import {
  type AdCallbacks,
  type AndroidCallbacks,
  callAndroid,
  exposeToShell,
  forwardProductList,
} from './common/appShell';
import { OneTimeEvent } from './common/OneTimeEvent';
import { RewardedVideo } from './common/RewardedVideo';

/** The adapter for the Android app shell that supports in-app purchases and store reviews. */
export class NativeAndroid extends AndroidSdk {
  private readonly rewardedVideo = new RewardedVideo({
    watchedMessage: '看完广告',
    closedEarlyMessage: '未完整观看广告',
    failureMessage: '内容正在加载中，请稍后再试',
  });
  private readonly loginFinished = new OneTimeEvent(ListenID.Login_Finish);
  private isGetReward = false;
  private _privacyCallback: ((accepted: boolean) => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    exposeToShell<AdCallbacks>('unionSdkCallback', {
      onRewardVideoShow: () => this.rewardedVideo.request?.markShown(true),
      onRewardVideoComplete: () => {
        this.isGetReward = true;
      },
      onRewardVideoClose: () => this.rewardedVideo.close(this.isGetReward),
      onRewardVideoFail: () => this.rewardedVideo.request?.fail(),
    });
    exposeToShell<Omit<AndroidCallbacks, 'getUuidCallback' | 'logoutCallback'>>('nativeAndroid', {
      onPrivacyAccept: () => this._privacyCallback?.(true),
      onPrivacyReject: () => this._privacyCallback?.(false),
      purchaseCallback: (code, product) =>
        this.loginFinished.after(() => system.emit('payFinish', Number(code), product)),
    });
    Notifier.addCall(CallID.Shop_GetProductList, this.getProductList, this);
  }

  logout(): void {}

  /**
   * Accepts the privacy policy immediately, so that the game doesn't wait for the app shell's own dialog. The callback
   * is called again with the player's answer in that dialog.
   */
  override showPrivacy(answer: (accepted: boolean) => void): void {
    this._privacyCallback = answer;
    answer(true);
  }

  showVideoAD(unit: string, result: AdResult): void {
    if (!native.isAvailable) {
      this.rewardedVideo.reportUnsupported(result);
      return;
    }
    if (this.rewardedVideo.joinPending(result)) return;
    this.isGetReward = false;
    this.rewardedVideo.startRequest(result);
    callAndroid('showRewardVideo', unit);
  }

  override goRate(): void {
    callAndroid('requestReview');
  }

  override toPay({ goodsId }: PayOrder): void {
    callAndroid('purchase', String(goodsId));
  }

  override toSubscribe({ goodsId }: PayOrder): void {
    callAndroid('subscribe', String(goodsId));
  }

  getProductList(): StoreProduct[] | undefined {
    return forwardProductList(callAndroid('getProductList'));
  }
}
