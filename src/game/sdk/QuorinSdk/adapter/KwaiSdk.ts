/*
 * Runs the game on Kuaishou by way of the global object `ks`, which is reached through
 * `platformApi`. At startup it checks in the background whether the game is already on the desktop
 * or among the frequently used apps. The results are kept in flags, and a change is announced with
 * `Main_ResetView`, so that views can read the flags again. One ad object serves all rewarded ads:
 * `showVideoAD` opens a request in `rewardedAds`, and the ad object's reward and close events
 * settle it. Failures of the platform calls for login and shortcuts are logged and turned into
 * plain results instead of being thrown.
 */
import { log } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { type AdResultCallback, BaseSdk, type ShareOptions, type ShareType, VideoAdCode } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { REWARDED_AD_TYPE_NAME, ttPostbackCtl } from '../platform/bytedance/rlvtTT/ttPostbackCtl';
import {
  type AddListener,
  type AsyncFunction,
  getErrorMessageOrCode,
  PlatformApi,
  type PlatformError,
  type ResultCallbacks,
} from './common/PlatformApi';
import { type AdCloseResult, RewardedAds, wasWatchedToEnd } from './common/RewardedAds';

interface KwaiRewardedAd {
  show(handlers: ResultCallbacks): unknown;
  onClose(handler: (result?: AdCloseResult) => void): void;
  onReward?(handler: () => void): void;
}

/** The functions of Kuaishou's global object `ks` that the game uses. */
interface KwaiPlatform {
  login?: AsyncFunction;
  onShow?: AddListener<unknown>;
  isLaunchFromShortcut?: () => boolean;
  checkShortcut?: AsyncFunction<object, { installed?: boolean }>;
  addShortcut?: AsyncFunction;
  checkCommonUse?: AsyncFunction<object, { isCommonUse?: boolean }>;
  addCommonUse?: AsyncFunction;
  createRewardedVideoAd?: (options: { adUnitId: string }) => KwaiRewardedAd | undefined;
  shareAppMessage?: AsyncFunction;
}

/** Whether the game was added to the desktop or to the frequently used apps. Unknown if the check failed. */
enum CheckResult {
  Unknown = -1,
  No = 0,
  Yes = 1,
}

const UNSUPPORTED_FUNCTION_ERROR_CODE = -10005;

/**
 * The adapter for Kuaishou. Players are rewarded in the lobby for adding the game to the desktop and to their
 * frequently used apps.
 */
export class KwaiSdk extends BaseSdk {
  /**
   * Whether the game can be added to the desktop. False if Kuaishou couldn't report whether it has already been added.
   */
  _canAddtodesk = true;
  /**
   * The same for the frequently used apps: false if that check failed.
   */
  _canAddtoCommon = true;
  _isaddtodestop = false;
  _isaddtocommonuse = false;
  /**
   * Becomes true once Kuaishou reports a launch from the shortcut, and stays true for the rest of
   * the session.
   */
  private _isfromdestop = false;
  private readonly platformApi = new PlatformApi<KwaiPlatform>('ks');
  private readonly rewardedAds = new RewardedAds({
    closedEarlyMessage: '未观看完整广告',
    failureMessage: '内容正在加载中，请稍后再试',
    canRewardAfterClosing: true,
  });
  private _rewardAd: KwaiRewardedAd | undefined;

  override get canShare(): boolean {
    return this.platformApi.has('shareAppMessage');
  }

  override init(appId?: string): void {
    super.init(appId);
    log.info('kssdk', !!this.platformApi.nativeApi);
    ttPostbackCtl.init();
    log.info('初始化快手成功');
    this.platformApi.call('onShow', () => this.onShowCallback());
    Notifier.addCall(CallID.Ks_IsFromDestop, this.isFromDestop, this);
    Notifier.addListener(ListenID.Ks_SetGame, this.setGame, this);
    // Not awaited, so startup doesn't wait for Kuaishou. Until the checks answer, the flags keep
    // their initial values: adding is possible, and nothing has been added yet.
    void this.updateShortcutFlags();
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
    if (this.platformApi.nativeApi) {
      // The second handler turns a rejected login into a normal completion, so `onOk` runs after a
      // failure as well.
      await this.platformApi.callAsPromise('login', {}).then(
        () => log.info('登录成功'),
        (error) => log.info('登录失败:', getErrorMessageOrCode(error)),
      );
      onOk?.();
    }
    return {};
  }

  /** Adds the game to the desktop if the choice is 1, otherwise to the frequently used apps. */
  async setGame(choice: number): Promise<void> {
    const isAdded = await (choice === 1 ? this.adddestop() : this.addcommonuse());
    // After a failed attempt the flags stay as they are, and no view is refreshed.
    if (!isAdded) return;
    if (choice === 1) this._isaddtodestop = true;
    else this._isaddtocommonuse = true;
    Notifier.send(ListenID.Main_ResetView);
  }

  /**
   * Keeps a failed check apart from a negative answer. A response with `installed` false or
   * missing gives `No`, while a rejected call gives `Unknown`. Only `Unknown` makes
   * `updateShortcutFlags` clear `_canAddtodesk`.
   */
  async isAddedToDestop(): Promise<CheckResult> {
    try {
      const { installed } = await this.platformApi.callAsPromise('checkShortcut', {});
      log.info('是否已添加快捷方式', installed);
      return installed ? CheckResult.Yes : CheckResult.No;
    } catch (error) {
      logPlatformError('检查快捷方式失败', error);
      return CheckResult.Unknown;
    }
  }

  async isAddedToCommon(): Promise<CheckResult> {
    try {
      const { isCommonUse } = await this.platformApi.callAsPromise('checkCommonUse', {});
      log.info('设为常用查询结果为：', isCommonUse);
      return isCommonUse ? CheckResult.Yes : CheckResult.No;
    } catch (error) {
      logPlatformError('设为常用查询失败', error);
      return CheckResult.Unknown;
    }
  }

  async adddestop(): Promise<boolean> {
    log.info('[adddestop]');
    try {
      await this.platformApi.callAsPromise('addShortcut', {});
      log.info('添加桌面成功');
      return true;
    } catch (error) {
      logPlatformError('添加桌面失败', error);
      return false;
    }
  }

  async addcommonuse(): Promise<boolean> {
    log.info('[addcommonuse]');
    try {
      await this.platformApi.callAsPromise('addCommonUse', {});
      log.info('设为常用成功');
      return true;
    } catch (error) {
      logPlatformError('设为常用失败', error);
      return false;
    }
  }

  async showVideoAD(adUnit: string, onResult: AdResultCallback): Promise<void> {
    // Wraps the game's callback, so that a completed ad is reported to `ttPostbackCtl` before the
    // game handles the result. The wrapper is what `rewardedAds` receives, also when it joins a
    // request that is already pending.
    const result: AdResultCallback = (code, message) => {
      if (code === VideoAdCode.COMPLETE) ttPostbackCtl.adImpressionDone(REWARDED_AD_TYPE_NAME);
      onResult(code, message);
    };
    // Has to come before the click is reported and a request is started. Otherwise a second tap
    // during a pending request would count as another click and start another ad.
    if (this.rewardedAds.takeOverPendingRequest(result)) return;
    ttPostbackCtl.adClick(REWARDED_AD_TYPE_NAME);
    const ad = this.getOrCreateRewardedAd(adUnit);
    // Started even if no ad object could be created, so that this failure reaches the game through
    // the request like any other.
    const request = this.rewardedAds.startAdRequest(result);
    if (!ad) {
      request.fail();
      return;
    }
    try {
      // Brings both ways of answering into one promise. A promise settles only once, so a version
      // that calls a handler and also returns a promise does no harm. An exception thrown by
      // `show` itself rejects it too and ends in the catch block.
      await new Promise((success, fail) => {
        const showResult = ad.show({ success, fail });
        // Some versions of Kuaishou return a promise instead of calling the handlers.
        if (showResult instanceof Promise) showResult.then(success, fail);
      });
      // Reached only after `show` has succeeded. An ad that couldn't be shown therefore reports a
      // click, but no impression or fill.
      request.markAsShown();
      ttPostbackCtl.adImpression(REWARDED_AD_TYPE_NAME);
      ttPostbackCtl.adFill(REWARDED_AD_TYPE_NAME);
    } catch (error) {
      log.info('激励视频播放失败: ', getErrorMessageOrCode(error));
      request.fail();
    }
  }

  override preLoadRewardVideo(): void {
    // Creates the shared ad object ahead of the first request. Once it exists, `showVideoAD`
    // reuses it, and the ad unit passed there no longer has an effect.
    this.getOrCreateRewardedAd(VideoIdList[EPlatform.KWAI_MICRO]![0]!);
  }

  share(
    _position: ShareType,
    info: ShareOptions,
    onSuccess?: () => void,
    onFail?: (reason?: string) => void,
  ): void {
    if (!info) return;
    this.platformApi.callAsPromise('shareAppMessage', {}).then(
      () => onSuccess?.(),
      (error) => onFail?.(String(getErrorMessageOrCode(error))),
    );
  }

  /**
   * Both checks run at the same time, and each refreshes the view when it finishes, so a slow
   * answer to one doesn't hold back the other.
   */
  private async updateShortcutFlags(): Promise<void> {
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
    if (!this.platformApi.call('isLaunchFromShortcut')) return;
    this._isfromdestop = true;
    Notifier.send(ListenID.Main_ResetView);
  }

  /** Returns the object that shows all rewarded ads. Its events always apply to the latest request. */
  private getOrCreateRewardedAd(adUnitId: string): KwaiRewardedAd | undefined {
    // The event handlers are attached once, when the object is created. Creating them for each
    // request would let a single close event be handled several times. If creation returned
    // nothing, nothing is cached, and the next request tries again.
    if (this._rewardAd) return this._rewardAd;
    this._rewardAd = this.platformApi.call('createRewardedVideoAd', { adUnitId });
    this._rewardAd?.onReward?.(() => this.rewardedAds.request?.earnReward());
    this._rewardAd?.onClose((closeResult) => this.rewardedAds.close(wasWatchedToEnd(closeResult)));
    return this._rewardAd;
  }
}

function logPlatformError(message: string, error: unknown): void {
  // `Object` turns null or undefined into an empty object, so that reading the codes can't throw.
  // The code may come under either name, and `code` takes precedence.
  const { code, errCode } = Object(error) as PlatformError;
  if ((code ?? errCode) === UNSUPPORTED_FUNCTION_ERROR_CODE) log.info('暂不支持该功能');
  else log.info(message, getErrorMessageOrCode(error));
}
