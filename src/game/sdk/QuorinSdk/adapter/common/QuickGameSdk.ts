import { log } from '#engine';
import { type AdResultCallback, BaseSdk } from '../../BaseSdk';
import { VideoIdList } from '../../config/SdkConfig';
import { quorinSdk } from '../../QuorinSdk';
import { getErrorMessageOrCode, PlatformApi } from './PlatformApi';
import { keepScreenOn, type PlatformScreenApi } from './platformServices';
import { type RewardedAd, RewardedAds } from './RewardedAds';

/** The functions of the global object `qg` that the game uses. vivo and OPPO both provide this object. */
interface QuickGamePlatform extends PlatformScreenApi {
  createRewardedVideoAd?: (options: { posId: string }) => RewardedAd | undefined;
}

/**
 * Maximum number of failed attempts to preload an ad. After that, the game only tries again when the player requests an
 * ad.
 */
const MAX_AD_LOAD_ATTEMPTS = 3;

/**
 * The base class of the adapters for vivo and OPPO. One ad object shows all rewarded ads and always preloads the next
 * one.
 */
export abstract class QuickGameSdk extends BaseSdk {
  private readonly platformApi = new PlatformApi<QuickGamePlatform>('qg');
  private readonly rewardedAds = new RewardedAds({
    closedEarlyMessage: '未观看完整广告',
    failureMessage: '内容正在加载中，请稍后再试',
  });
  private _rewardAd: RewardedAd | undefined;
  /** Number of attempts to load the next ad. */
  private tryTimes = 0;

  async login(onOk?: () => void): Promise<object> {
    onOk?.();
    keepScreenOn(this.platformApi);
    return {};
  }

  logout(): void {}
  share(): void {}

  override preLoadRewardVideo(): void {
    this.initRewardedAd();
  }

  showVideoAD(_adUnit: string, result: AdResultCallback): void {
    if (this.rewardedAds.takeOverPendingRequest(result)) return;
    this.tryTimes = 0;
    this.initRewardedAd();
    const request = this.rewardedAds.startAdRequest(result);
    if (this._rewardAd) void this.show();
    else request.fail();
  }

  private initRewardedAd(): void {
    if (this._rewardAd) return;
    const posId = VideoIdList[quorinSdk.platformId]![0]!;
    const ad = this.platformApi.call('createRewardedVideoAd', { posId });
    this._rewardAd = ad;
    ad?.onError?.((error) => {
      logAdError(error);
      this.retryRequestRewardAd();
    });
    ad?.onLoad?.(() => {
      log.info('激励视频加载成功');
      const { request } = this.rewardedAds;
      if (request?.isPending) {
        // Some platforms show the ad by themselves at this point and reject this call. The error is therefore only
        // logged, and the request doesn't fail.
        ad.show().then(() => request.markAsShown(), logAdError);
      } else {
        // Don't reset the counter while the player is waiting for an ad. Otherwise, an ad that loads but can't be shown
        // would be reloaded forever.
        this.tryTimes = 0;
      }
    });
    ad?.onClose((result) => {
      this.rewardedAds.close(result?.isEnded === true);
      this.retryRequestRewardAd();
    });
  }

  private async show(): Promise<void> {
    const { request } = this.rewardedAds;
    try {
      await this._rewardAd!.show();
      request?.markAsShown();
    } catch (error) {
      logAdError(error);
      this.retryRequestRewardAd();
      request?.fail();
    }
  }

  private async retryRequestRewardAd(): Promise<void> {
    if (this.tryTimes >= MAX_AD_LOAD_ATTEMPTS) {
      log.info(`激励视频: ${MAX_AD_LOAD_ATTEMPTS}`);
      return;
    }
    this.tryTimes++;
    log.info('激励视频', this.tryTimes);
    try {
      await this._rewardAd?.load();
    } catch (error) {
      // The ad object also sends an error event, which starts the next attempt.
      logAdError(error);
    }
  }
}

const logAdError = (error: unknown): void => log.info('激励视频', getErrorMessageOrCode(error));
