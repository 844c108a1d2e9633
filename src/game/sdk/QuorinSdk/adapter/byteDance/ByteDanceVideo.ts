import { log } from '#engine';
import type { AdResult } from '../../BaseSdk';
import { REWARDED, ttPostbackCtl } from '../../platform/bytedance/rlvtTT/ttPostbackCtl';
import { type HostObject, messageOf } from '../common/HostObject';
import { isFullView, RewardedVideo, type VideoAd, type VideoRequest } from '../common/RewardedVideo';
import type { ByteDanceHost } from './ByteDanceHost';

/** One object shows all videos. When it has none ready it is asked to load another one, once a request. */
export class ByteDanceVideo {
  private readonly video = new RewardedVideo({
    unsupported: '不支持视频广告, 请更新头条版本',
    early: '未完整观看视频广告',
    failure: '视频加载异常，请稍后再试！',
  });
  private _videoAd: VideoAd | undefined;

  constructor(private readonly host: HostObject<ByteDanceHost>) {}

  async show(unit: string, answer: AdResult): Promise<void> {
    if (this.video.joins(answer)) return;
    this._videoAd ??= this.make(unit);
    const ad = this._videoAd;
    if (!ad) {
      this.video.refuse(answer);
      return;
    }
    const request = this.video.begin(answer);
    ttPostbackCtl.adClick(REWARDED);
    try {
      await ad.show();
      log.info('视频广告展示');
      request.shown();
      ttPostbackCtl.adImpression(REWARDED);
    } catch (error) {
      log.info('广告组件出现问题，手动load一次', messageOf(error));
      await this.showAnother(ad, request);
    }
  }

  private async showAnother(ad: VideoAd, request: VideoRequest): Promise<void> {
    try {
      await ad.load();
    } catch {
      request.fail();
      return;
    }
    if (!request.isComing) return;
    try {
      await ad.show();
      request.shown();
    } catch {
      request.fail('视频显示异常，请稍后再试！');
    }
  }

  private make(adUnitId: string): VideoAd | undefined {
    if (!this.host.has('createRewardedVideoAd')) return undefined;
    ttPostbackCtl.adRequest(REWARDED);
    const ad = this.host.call('createRewardedVideoAd', { adUnitId });
    ad?.onLoad?.(() => ttPostbackCtl.adFill(REWARDED));
    ad?.onClose((how) => {
      const isWatched = isFullView(how);
      const isHeard = this.video.request?.isOpen;
      this.video.close(isWatched);
      if (isWatched && isHeard) ttPostbackCtl.adImpressionDone(REWARDED);
    });
    ad?.onError?.((error) => {
      log.info('激励视频', messageOf(error));
      // Before it is on the screen another one may still come.
      const { request } = this.video;
      if (request && !request.isComing) request.fail('广告出现错误，请稍后重试');
    });
    return ad;
  }
}
