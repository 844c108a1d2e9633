import { log } from '#engine';
import { type AdResult, BaseSdk } from '../../BaseSdk';
import { VideoIdList } from '../../config/SdkConfig';
import { quorinSdk } from '../../QuorinSdk';
import { HostObject, messageOf } from './HostObject';
import { keepScreenOn, type ScreenHost } from './hostServices';
import { RewardedVideo, type VideoAd } from './RewardedVideo';

/** The operations of the global `qg`. */
interface QuickGameHost extends ScreenHost {
  createRewardedVideoAd?: (options: { posId: string }) => VideoAd | undefined;
}

/** So often is a video asked to load again until the next one is wanted. */
const MOST_TRIES = 3;

/** The quick-game hosts of two phone makers: rewarded videos by one object, which always has the next one loading. */
export abstract class QuickGameSdk extends BaseSdk {
  private readonly host = new HostObject<QuickGameHost>('qg');
  private readonly video = new RewardedVideo({
    early: '未观看完整广告',
    failure: '内容正在加载中，请稍后再试',
  });
  private _rewardAd: VideoAd | undefined;
  /** Loads asked for since the last one that succeeded. */
  private tryTimes = 0;

  async login(onOk?: () => void): Promise<object> {
    onOk?.();
    keepScreenOn(this.host);
    return {};
  }

  logout(): void {}
  share(): void {}

  override preLoadRewardVideo(): void {
    this.initRewardedAd();
  }

  showVideoAD(_unit: string, result: AdResult): void {
    if (this.video.joins(result)) return;
    this.tryTimes = 0;
    this.initRewardedAd();
    const request = this.video.begin(result);
    if (this._rewardAd) void this.show();
    else request.fail();
  }

  private initRewardedAd(): void {
    if (this._rewardAd) return;
    const posId = VideoIdList[quorinSdk.platformId]![0]!;
    const ad = this.host.call('createRewardedVideoAd', { posId });
    this._rewardAd = ad;
    ad?.onError?.((error) => {
      logError(error);
      this.retryRequestRewardAd();
    });
    ad?.onLoad?.(() => {
      log.info('激励视频加载成功');
      const { request } = this.video;
      if (request?.isComing) {
        // Some hosts show it now by themselves and refuse this: only the first wish's failure counts.
        ad.show().then(() => request.shown(), logError);
      } else {
        // Not before it was shown: what loads but doesn't show would go round for ever.
        this.tryTimes = 0;
      }
    });
    ad?.onClose((how) => {
      this.video.close(how?.isEnded === true);
      this.retryRequestRewardAd();
    });
  }

  private async show(): Promise<void> {
    const { request } = this.video;
    try {
      await this._rewardAd!.show();
      request?.shown();
    } catch (error) {
      logError(error);
      this.retryRequestRewardAd();
      if (request?.isComing) request.fail();
    }
  }

  private async retryRequestRewardAd(): Promise<void> {
    if (this.tryTimes >= MOST_TRIES) {
      log.info(`激励视频: ${MOST_TRIES}`);
      return;
    }
    this.tryTimes++;
    log.info('激励视频', this.tryTimes);
    try {
      await this._rewardAd?.load();
    } catch (error) {
      // Its error event asks for the next try.
      logError(error);
    }
  }
}

const logError = (error: unknown): void => log.info('激励视频', messageOf(error));
