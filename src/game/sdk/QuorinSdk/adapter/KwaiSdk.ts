import { log } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { type AdResult, BaseSdk, type ShareInfo, type ShareType } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { REWARDED_AD_TYPE, ttPostbackCtl } from '../platform/bytedance/rlvtTT/ttPostbackCtl';
import {
  type AddListener,
  type AsyncOperation,
  getErrorMessage,
  type HostError,
  HostObject,
  type ResultHandlers,
} from './common/HostObject';
import { type CloseResult, RewardedVideo, wasWatchedToEnd } from './common/RewardedVideo';

interface RewardAd {
  show(handlers: ResultHandlers): unknown;
  onClose(handler: (result?: CloseResult) => void): void;
  onReward?(handler: () => void): void;
}

/** The functions of Kuaishou's global object `ks` that the game uses. */
interface KwaiHost {
  login?: AsyncOperation;
  onShow?: AddListener<unknown>;
  isLaunchFromShortcut?: () => boolean;
  checkShortcut?: AsyncOperation<object, { installed?: boolean }>;
  addShortcut?: AsyncOperation;
  checkCommonUse?: AsyncOperation<object, { isCommonUse?: boolean }>;
  addCommonUse?: AsyncOperation;
  createRewardedVideoAd?: (options: { adUnitId: string }) => RewardAd | undefined;
  shareAppMessage?: AsyncOperation;
}

/** Whether the game was added to the desktop or to the frequently used apps. Unknown if the check failed. */
enum CheckResult {
  Unknown = -1,
  No = 0,
  Yes = 1,
}

const UNSUPPORTED_ERROR_CODE = -10005;

/**
 * The adapter for Kuaishou. Players are rewarded in the lobby for adding the game to the desktop and to their
 * frequently used apps.
 */
export class KwaiSdk extends BaseSdk {
  /** Whether the game can be added to the desktop. False if Kuaishou couldn't report whether it is already there. */
  _canAddtodesk = true;
  _canAddtoCommon = true;
  _isaddtodestop = false;
  _isaddtocommonuse = false;
  private _isfromdestop = false;
  private readonly host = new HostObject<KwaiHost>('ks');
  private readonly rewardedVideo = new RewardedVideo({
    closedEarlyMessage: '未观看完整广告',
    failureMessage: '内容正在加载中，请稍后再试',
  });
  private _rewardAd: RewardAd | undefined;
  private isRewarded = false;

  override get canShare(): boolean {
    return this.host.has('shareAppMessage');
  }

  override init(appId?: string): void {
    super.init(appId);
    log.info('kssdk', !!this.host.api);
    ttPostbackCtl.init();
    log.info('初始化快手成功');
    this.host.call('onShow', () => this.onShowCallback());
    Notifier.addCall(CallID.Ks_IsFromDestop, this.isFromDestop, this);
    Notifier.addListener(ListenID.Ks_SetGame, this.setGame, this);
    void this.checkShortcuts();
  }

  logout(): void {}
  canJump(): void {}

  getks(): this {
    return this;
  }

  isFromDestop(): boolean {
    return this._isfromdestop;
  }

  /** Logs in to Kuaishou, which identifies the player itself. The game continues even if the login fails. */
  async login(onOk?: () => void): Promise<object> {
    if (this.host.api) {
      await this.host.callAsync('login', {}).then(
        () => log.info('登录成功'),
        (error) => log.info('登录失败:', getErrorMessage(error)),
      );
      onOk?.();
    }
    return {};
  }

  /** Adds the game to the desktop if the choice is 1, otherwise to the frequently used apps. */
  async setGame(choice: number): Promise<void> {
    const isAdded = await (choice === 1 ? this.adddestop() : this.addcommonuse());
    if (!isAdded) return;
    if (choice === 1) this._isaddtodestop = true;
    else this._isaddtocommonuse = true;
    Notifier.send(ListenID.Main_ResetView);
  }

  isAddedToDestop(): Promise<CheckResult> {
    const result = this.host.callAsync('checkShortcut', {}).then(({ installed }) => {
      log.info('是否已添加快捷方式', installed);
      return installed ? CheckResult.Yes : CheckResult.No;
    });
    return result.catch((error) => {
      logError('检查快捷方式失败', error);
      return CheckResult.Unknown;
    });
  }

  isAddedToCommon(): Promise<CheckResult> {
    const result = this.host.callAsync('checkCommonUse', {}).then(({ isCommonUse }) => {
      log.info('设为常用查询结果为：', isCommonUse);
      return isCommonUse ? CheckResult.Yes : CheckResult.No;
    });
    return result.catch((error) => {
      logError('设为常用查询失败', error);
      return CheckResult.Unknown;
    });
  }

  adddestop(): Promise<boolean> {
    log.info('[adddestop]');
    const result = this.host.callAsync('addShortcut', {}).then(() => {
      log.info('添加桌面成功');
      return true;
    });
    return result.catch((error) => {
      logError('添加桌面失败', error);
      return false;
    });
  }

  addcommonuse(): Promise<boolean> {
    log.info('[addcommonuse]');
    const result = this.host.callAsync('addCommonUse', {}).then(() => {
      log.info('设为常用成功');
      return true;
    });
    return result.catch((error) => {
      logError('设为常用失败', error);
      return false;
    });
  }

  async showVideoAD(unit: string, result: AdResult): Promise<void> {
    if (this.rewardedVideo.joinPending(result)) return;
    ttPostbackCtl.adClick(REWARDED_AD_TYPE);
    const ad = this.getRewardAd(unit);
    const request = this.rewardedVideo.startRequest(result);
    if (!ad) {
      request.fail();
      return;
    }
    this.isRewarded = false;
    try {
      await new Promise((success, fail) => {
        const showResult = ad.show({ success, fail });
        // Some versions of Kuaishou return a promise instead of calling the handlers.
        if (showResult instanceof Promise) showResult.then(success, fail);
      });
      request.markShown();
      ttPostbackCtl.adImpression(REWARDED_AD_TYPE);
      ttPostbackCtl.adFill(REWARDED_AD_TYPE);
    } catch (error) {
      log.info('激励视频播放失败: ', getErrorMessage(error));
      request.fail();
    }
  }

  override preLoadRewardVideo(): void {
    this.getRewardAd(VideoIdList[EPlatform.KWAI_MICRO]![0]!);
  }

  share(
    _position: ShareType,
    info: ShareInfo,
    onSuccess?: () => void,
    onFail?: (reason?: string) => void,
  ): void {
    if (!info) return;
    this.host.callAsync('shareAppMessage', {}).then(
      () => onSuccess?.(),
      (error) => onFail?.(String(getErrorMessage(error))),
    );
  }

  private async checkShortcuts(): Promise<void> {
    const common = this.isAddedToCommon().then((found) => {
      this._canAddtoCommon = found !== CheckResult.Unknown;
      this._isaddtocommonuse = found === CheckResult.Yes;
      Notifier.send(ListenID.Main_ResetView);
    });
    const desktop = this.isAddedToDestop().then((found) => {
      this._canAddtodesk = found !== CheckResult.Unknown;
      this._isaddtodestop = found === CheckResult.Yes;
      Notifier.send(ListenID.Main_ResetView);
    });
    await Promise.all([common, desktop]);
  }

  private onShowCallback(): void {
    if (!this.host.call('isLaunchFromShortcut')) return;
    this._isfromdestop = true;
    Notifier.send(ListenID.Main_ResetView);
  }

  /** Returns the object that shows all rewarded ads. Its events always apply to the latest request. */
  private getRewardAd(adUnitId: string): RewardAd | undefined {
    if (this._rewardAd) return this._rewardAd;
    this._rewardAd = this.host.call('createRewardedVideoAd', { adUnitId });
    this._rewardAd?.onReward?.(() => {
      this.isRewarded = true;
    });
    this._rewardAd?.onClose((closeResult) => {
      const isWatched = this.isRewarded || wasWatchedToEnd(closeResult);
      if (isWatched && this.rewardedVideo.request?.isUnfinished)
        ttPostbackCtl.adImpressionDone(REWARDED_AD_TYPE);
      this.rewardedVideo.close(isWatched);
    });
    return this._rewardAd;
  }
}

function logError(message: string, error: HostError): void {
  if ((error.code ?? error.errCode) === UNSUPPORTED_ERROR_CODE) log.info('暂不支持该功能');
  else log.info(message, getErrorMessage(error));
}
