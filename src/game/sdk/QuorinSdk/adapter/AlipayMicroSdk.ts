import { log } from '#engine';
import { type AdResult, BaseSdk } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { HostObject, messageOf } from './common/HostObject';
import { RewardedVideo, type VideoAd, type VideoRequest } from './common/RewardedVideo';

/** The operations of the global `my`. */
interface AlipayHost {
  createRewardedAd?: (options: { adUnitId: string }) => VideoAd | undefined;
}

/** So often is a video asked to load for one request. */
const TRIES = 2;

export class AlipayMicroSdk extends BaseSdk {
  private readonly host = new HostObject<AlipayHost>('my');
  private readonly video = new RewardedVideo({
    early: '未完整观看视频广告',
    failure: '视频加载异常，请稍后再试！',
    isMusicTheirs: true,
  });
  private _videoAd: VideoAd | undefined;

  /** The host knows its player by itself. */
  async login(onOk?: () => void): Promise<boolean> {
    onOk?.();
    return true;
  }

  logout(): void {}
  share(): void {}

  showVideoAD(_unit: string, result: AdResult): void {
    if (this.video.joins(result)) return;
    this._videoAd ??= this.make();
    if (this._videoAd) void this.play(this._videoAd, this.video.begin(result));
    else this.video.refuse(result);
  }

  private make(): VideoAd | undefined {
    const adUnitId = VideoIdList[EPlatform.ALIPAY_MICRO]![0]!;
    const ad = this.host.call('createRewardedAd', { adUnitId });
    ad?.onClose((how) => this.video.close(how?.isEnded === true));
    return ad;
  }

  private async play(ad: VideoAd, request: VideoRequest): Promise<void> {
    if (!(await this.load(ad))) {
      request.fail();
      return;
    }
    if (!request.isComing) return;
    try {
      await ad.show();
      request.shown();
    } catch (error) {
      log.info('激励视频', messageOf(error));
      request.fail('视频显示异常，请稍后再试！');
    }
  }

  private async load(ad: VideoAd): Promise<boolean> {
    for (let i = 0; i < TRIES; i++) {
      try {
        await ad.load();
        return true;
      } catch (error) {
        log.info('激励视频', messageOf(error));
      }
    }
    return false;
  }
}
