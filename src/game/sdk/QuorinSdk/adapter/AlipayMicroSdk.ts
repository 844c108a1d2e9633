import { log } from '#engine';
import { type AdResult, BaseSdk } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { getErrorMessage, HostObject } from './common/HostObject';
import { RewardedVideo, type VideoAd, type VideoRequest } from './common/RewardedVideo';

/** The functions of Alipay's global object `my` that the game uses. */
interface AlipayHost {
  createRewardedAd?: (options: { adUnitId: string }) => VideoAd | undefined;
}

/** Maximum number of attempts to load an ad for one request. */
const MAX_LOAD_ATTEMPTS = 2;

export class AlipayMicroSdk extends BaseSdk {
  private readonly host = new HostObject<AlipayHost>('my');
  private readonly rewardedVideo = new RewardedVideo({
    closedEarlyMessage: '未完整观看视频广告',
    failureMessage: '视频加载异常，请稍后再试！',
    hostPausesMusic: true,
  });
  private _videoAd: VideoAd | undefined;

  /** Always succeeds, because Alipay identifies the player itself. */
  async login(onOk?: () => void): Promise<boolean> {
    onOk?.();
    return true;
  }

  logout(): void {}
  share(): void {}

  showVideoAD(_unit: string, result: AdResult): void {
    if (this.rewardedVideo.joinPending(result)) return;
    this._videoAd ??= this.createAd();
    if (this._videoAd) void this.playAd(this._videoAd, this.rewardedVideo.startRequest(result));
    else this.rewardedVideo.reportUnsupported(result);
  }

  private createAd(): VideoAd | undefined {
    const adUnitId = VideoIdList[EPlatform.ALIPAY_MICRO]![0]!;
    const ad = this.host.call('createRewardedAd', { adUnitId });
    ad?.onClose((result) => this.rewardedVideo.close(result?.isEnded === true));
    return ad;
  }

  private async playAd(ad: VideoAd, request: VideoRequest): Promise<void> {
    if (!(await this.loadAd(ad))) {
      request.fail();
      return;
    }
    if (!request.isPending) return;
    try {
      await ad.show();
      request.markShown();
    } catch (error) {
      log.info('激励视频', getErrorMessage(error));
      request.fail('视频显示异常，请稍后再试！');
    }
  }

  private async loadAd(ad: VideoAd): Promise<boolean> {
    for (let i = 0; i < MAX_LOAD_ATTEMPTS; i++) {
      try {
        await ad.load();
        return true;
      } catch (error) {
        log.info('激励视频', getErrorMessage(error));
      }
    }
    return false;
  }
}
