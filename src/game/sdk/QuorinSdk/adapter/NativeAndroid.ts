import { native, system } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import type { AdResult, PayOrder } from '../BaseSdk';
import { AndroidSdk } from './common/AndroidSdk';
import { Milestone } from './common/Milestone';
import { RewardedVideo } from './common/RewardedVideo';
import {
  type AdCallbacks,
  type AndroidCallbacks,
  callAndroid,
  offerToShell,
  tellProducts,
} from './common/shell';

/** The shell of an Android store, which also sells and asks for reviews. */
export class NativeAndroid extends AndroidSdk {
  private readonly video = new RewardedVideo({
    watched: '看完广告',
    early: '未完整观看广告',
    failure: '内容正在加载中，请稍后再试',
  });
  private readonly start = new Milestone(ListenID.Login_Finish);
  private isGetReward = false;
  private _privacyCallback: ((accepted: boolean) => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    offerToShell<AdCallbacks>('unionSdkCallback', {
      onRewardVideoShow: () => this.video.request?.shown(true),
      onRewardVideoComplete: () => {
        this.isGetReward = true;
      },
      onRewardVideoClose: () => this.video.close(this.isGetReward),
      onRewardVideoFail: () => this.video.request?.fail(),
    });
    offerToShell<Omit<AndroidCallbacks, 'getUuidCallback' | 'logoutCallback'>>('nativeAndroid', {
      onPrivacyAccept: () => this._privacyCallback?.(true),
      onPrivacyReject: () => this._privacyCallback?.(false),
      purchaseCallback: (code, product) =>
        this.start.after(() => system.emit('payFinish', Number(code), product)),
    });
    Notifier.addCall(CallID.Shop_GetProductList, this.getProductList, this);
  }

  logout(): void {}

  /** Nobody waits for the shell's own question, but its answer counts. */
  override showPrivacy(answer: (accepted: boolean) => void): void {
    this._privacyCallback = answer;
    answer(true);
  }

  showVideoAD(unit: string, result: AdResult): void {
    if (!native.isThere) {
      this.video.refuse(result);
      return;
    }
    if (this.video.joins(result)) return;
    this.isGetReward = false;
    this.video.begin(result);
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
    return tellProducts(callAndroid('getProductList'));
  }
}
