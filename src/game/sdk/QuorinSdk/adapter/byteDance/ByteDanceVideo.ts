/*
 * Shows rewarded ads on demand and passes the outcome to the caller's callback. `show` and its
 * single retry cover the time until the ad appears; after that, the handlers registered in
 * `createAd` take over. Both sides meet in `rewardedVideo`, which holds the current request.
 */
import { log } from '#engine';
import type { AdResult } from '../../BaseSdk';
import { REWARDED_AD_TYPE, ttPostbackCtl } from '../../platform/bytedance/rlvtTT/ttPostbackCtl';
import { getErrorMessage, type HostObject } from '../common/HostObject';
import { RewardedVideo, type VideoAd, type VideoRequest, wasWatchedToEnd } from '../common/RewardedVideo';
import type { ByteDanceHost } from './ByteDanceHost';

/**
 * Shows all rewarded ads through the same ad object. If an ad can't be shown, another one is loaded, but only once per
 * request.
 */
export class ByteDanceVideo {
  private readonly rewardedVideo = new RewardedVideo({
    unsupportedMessage: '不支持视频广告, 请更新头条版本',
    closedEarlyMessage: '未完整观看视频广告',
    failureMessage: '视频加载异常，请稍后再试！',
  });
  private _videoAd: VideoAd | undefined;

  constructor(private readonly host: HostObject<ByteDanceHost>) {}

  async show(unit: string, answer: AdResult): Promise<void> {
    if (this.rewardedVideo.joinPending(answer)) return;
    // Created on first use, so the handlers are registered once per ad object and not once per
    // request.
    this._videoAd ??= this.createAd(unit);
    const ad = this._videoAd;
    if (!ad) {
      this.rewardedVideo.reportUnsupported(answer);
      return;
    }
    const request = this.rewardedVideo.startRequest(answer);
    ttPostbackCtl.adClick(REWARDED_AD_TYPE);
    try {
      await ad.show();
      log.info('视频广告展示');
      request.markShown();
      ttPostbackCtl.adImpression(REWARDED_AD_TYPE);
    } catch (error) {
      log.info('广告组件出现问题，手动load一次', getErrorMessage(error));
      // The request stays open during the retry, so the caller hears of a failure only if the
      // second attempt fails too.
      await this.reloadAndShow(ad, request);
    }
  }

  private async reloadAndShow(ad: VideoAd, request: VideoRequest): Promise<void> {
    try {
      await ad.load();
    } catch {
      request.fail();
      return;
    }
    if (!request.isPending) return;
    try {
      await ad.show();
      request.markShown();
    } catch {
      // The last attempt: a failure here ends the request without another reload.
      request.fail('视频显示异常，请稍后再试！');
    }
  }

  private createAd(adUnitId: string): VideoAd | undefined {
    if (!this.host.has('createRewardedVideoAd')) return undefined;
    ttPostbackCtl.adRequest(REWARDED_AD_TYPE);
    const ad = this.host.call('createRewardedVideoAd', { adUnitId });
    ad?.onLoad?.(() => ttPostbackCtl.adFill(REWARDED_AD_TYPE));
    ad?.onClose((result) => {
      const isWatched = wasWatchedToEnd(result);
      // Has to be read before `close`, which may finish the request. Otherwise an ad watched to
      // its end might not be reported as completed.
      const isExpected = this.rewardedVideo.request?.isUnfinished;
      this.rewardedVideo.close(isWatched);
      if (isWatched && isExpected) ttPostbackCtl.adImpressionDone(REWARDED_AD_TYPE);
    });
    ad?.onError?.((error) => {
      log.info('激励视频', getErrorMessage(error));
      // Ignore errors while the player is waiting for the ad, because another one may still load.
      const { request } = this.rewardedVideo;
      // Fails only a request that has left the pending state. Without any request, the error is
      // just logged.
      if (request && !request.isPending) request.fail('广告出现错误，请稍后重试');
    });
    return ad;
  }
}
