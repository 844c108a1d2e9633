import { log } from '#engine';
import { type AdResultCallback, BaseSdk } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { getErrorMessageOrCode, PlatformApi } from './common/PlatformApi';
import { type RewardedAd, type RewardedAdRequest, RewardedAds } from './common/RewardedAds';

/** The functions of Alipay's global object `my` that the game uses. */
interface AlipayPlatform {
  createRewardedAd?: (options: { adUnitId: string }) => RewardedAd | undefined;
}

/** Maximum number of attempts to load an ad for one request. */
const MAX_AD_LOAD_ATTEMPTS = 2;

export class AlipayMicroSdk extends BaseSdk {
  private readonly platformApi = new PlatformApi<AlipayPlatform>('my');
  private readonly rewardedAds = new RewardedAds({
    closedEarlyMessage: '未完整观看视频广告',
    failureMessage: '视频加载异常，请稍后再试！',
    platformPausesMusic: true,
  });
  private _videoAd: RewardedAd | undefined;

  /** Always succeeds, because Alipay identifies the player itself. */
  async login(onOk?: () => void): Promise<boolean> {
    onOk?.();
    return true;
  }

  logout(): void {}
  share(): void {}

  showVideoAD(_adUnit: string, result: AdResultCallback): void {
    if (this.rewardedAds.takeOverPendingRequest(result)) return;
    this._videoAd ??= this.createRewardedAd();
    if (this._videoAd) void this.loadAndShowAd(this._videoAd, this.rewardedAds.startAdRequest(result));
    else this.rewardedAds.reportUnsupported(result);
  }

  private createRewardedAd(): RewardedAd | undefined {
    const adUnitId = VideoIdList[EPlatform.ALIPAY_MICRO]![0]!;
    const ad = this.platformApi.call('createRewardedAd', { adUnitId });
    ad?.onClose((result) => this.rewardedAds.close(result?.isEnded === true));
    return ad;
  }

  private async loadAndShowAd(ad: RewardedAd, request: RewardedAdRequest): Promise<void> {
    if (!(await this.loadAd(ad))) {
      request.fail();
      return;
    }
    if (!request.isPending) return;
    try {
      await ad.show();
      request.markAsShown();
    } catch (error) {
      log.info('激励视频', getErrorMessageOrCode(error));
      request.fail('视频显示异常，请稍后再试！');
    }
  }

  private async loadAd(ad: RewardedAd): Promise<boolean> {
    for (let i = 0; i < MAX_AD_LOAD_ATTEMPTS; i++) {
      try {
        await ad.load();
        return true;
      } catch (error) {
        log.info('激励视频', getErrorMessageOrCode(error));
      }
    }
    return false;
  }
}
