/*
 * Takes a rewarded ad from the player's request to the result and reports the steps to
 * `ttPostbackCtl`. `show` starts a request and displays the ad, with one reload if that fails. The
 * result of watching arrives separately, through the close handler, which finds the request in the
 * shared `rewardedAds`.
 */
import { log } from '#engine';
import type { AdResultCallback } from '../../BaseSdk';
import { REWARDED_AD_TYPE_NAME, ttPostbackCtl } from '../../platform/bytedance/rlvtTT/ttPostbackCtl';
import { getErrorMessageOrCode, type PlatformApi } from '../common/PlatformApi';
import { type RewardedAd, type RewardedAdRequest, RewardedAds, wasWatchedToEnd } from '../common/RewardedAds';
import type { ByteDancePlatform } from './ByteDancePlatform';

/**
 * Shows all rewarded ads through the same ad object. If an ad can't be shown, another one is loaded, but only once per
 * request.
 */
export class ByteDanceRewardedAd {
  private readonly rewardedAds = new RewardedAds({
    unsupportedMessage: '不支持视频广告, 请更新头条版本',
    closedEarlyMessage: '未完整观看视频广告',
    failureMessage: '视频加载异常，请稍后再试！',
  });
  /**
   * Keeps the ad unit of the call that created it, whatever later calls pass. If creation returned
   * nothing, the next call tries again.
   */
  private _videoAd: RewardedAd | undefined;

  constructor(private readonly platformApi: PlatformApi<ByteDancePlatform>) {}

  async show(adUnit: string, onResult: AdResultCallback): Promise<void> {
    // A request that is still pending takes the callback over, so the ad isn't shown twice.
    if (this.rewardedAds.takeOverPendingRequest(onResult)) return;
    this._videoAd ??= this.createRewardedAd(adUnit);
    const ad = this._videoAd;
    if (!ad) {
      this.rewardedAds.reportUnsupported(onResult);
      return;
    }
    // Has to start before the ad is shown, because the close handler looks the request up in
    // `rewardedAds`.
    const request = this.rewardedAds.startAdRequest(onResult);
    ttPostbackCtl.adClick(REWARDED_AD_TYPE_NAME);
    try {
      await ad.show();
      log.info('视频广告展示');
      request.markAsShown();
      ttPostbackCtl.adImpression(REWARDED_AD_TYPE_NAME);
    } catch (error) {
      log.info('广告组件出现问题，手动load一次', getErrorMessageOrCode(error));
      await this.reloadAndShow(ad, request);
    }
  }

  private async reloadAndShow(ad: RewardedAd, request: RewardedAdRequest): Promise<void> {
    try {
      await ad.load();
    } catch {
      request.fail();
      return;
    }
    // The request may have been settled while the ad was loading. Showing the ad then would
    // interrupt the player for nothing.
    if (!request.isPending) return;
    try {
      await ad.show();
      request.markAsShown();
    } catch {
      request.fail('视频显示异常，请稍后再试！');
    }
  }

  private createRewardedAd(adUnitId: string): RewardedAd | undefined {
    if (!this.platformApi.has('createRewardedVideoAd')) return undefined;
    ttPostbackCtl.adRequest(REWARDED_AD_TYPE_NAME);
    const ad = this.platformApi.call('createRewardedVideoAd', { adUnitId });
    ad?.onLoad?.(() => ttPostbackCtl.adFill(REWARDED_AD_TYPE_NAME));
    ad?.onClose((result) => {
      const isWatched = wasWatchedToEnd(result);
      // Read before `close`, which may change the state of the request. An ad that is closed
      // without an unfinished request isn't reported as completed.
      const isExpected = this.rewardedAds.request?.isUnfinished;
      this.rewardedAds.close(isWatched);
      if (isWatched && isExpected) ttPostbackCtl.adImpressionDone(REWARDED_AD_TYPE_NAME);
    });
    // The error may belong to an ad that the platform loads in advance, so it says nothing about the current request.
    ad?.onError?.((error) => log.info('激励视频', getErrorMessageOrCode(error)));
    return ad;
  }
}
