import { log } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { type AdResult, BaseSdk, type ShareInfo, type ShareType } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { REWARDED, ttPostbackCtl } from '../platform/bytedance/rlvtTT/ttPostbackCtl';
import {
  type Asked,
  type Handlers,
  type Hears,
  type HostError,
  HostObject,
  messageOf,
} from './common/HostObject';
import { type Closed, isFullView, RewardedVideo } from './common/RewardedVideo';

interface RewardAd {
  show(handlers: Handlers): unknown;
  onClose(handler: (how?: Closed) => void): void;
  onReward?(handler: () => void): void;
}

/** The operations of the global `ks`. */
interface KwaiHost {
  login?: Asked;
  onShow?: Hears<unknown>;
  isLaunchFromShortcut?: () => boolean;
  checkShortcut?: Asked<object, { installed?: boolean }>;
  addShortcut?: Asked;
  checkCommonUse?: Asked<object, { isCommonUse?: boolean }>;
  addCommonUse?: Asked;
  createRewardedVideoAd?: (options: { adUnitId: string }) => RewardAd | undefined;
  shareAppMessage?: Asked;
}

/** What a check found. */
enum Found {
  Unknown = -1,
  No = 0,
  Yes = 1,
}

/** The host doesn't have this function. */
const NOT_OFFERED = -10005;

/** A place on the desktop, and one in the host's common use: the lobby pays for both. */
export class KwaiSdk extends BaseSdk {
  /** False once the host has failed to tell. */
  _canAddtodesk = true;
  _canAddtoCommon = true;
  _isaddtodestop = false;
  _isaddtocommonuse = false;
  private _isfromdestop = false;
  private readonly host = new HostObject<KwaiHost>('ks');
  private readonly video = new RewardedVideo({
    early: '未观看完整广告',
    failure: '内容正在加载中，请稍后再试',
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
    void this.checkPlaces();
  }

  logout(): void {}
  canJump(): void {}

  getks(): this {
    return this;
  }

  isFromDestop(): boolean {
    return this._isfromdestop;
  }

  /** The host knows its player by itself, and the game goes on without. */
  async login(onOk?: () => void): Promise<object> {
    if (this.host.api) {
      await this.host.ask('login', {}).then(
        () => log.info('登录成功'),
        (error) => log.info('登录失败:', messageOf(error)),
      );
      onOk?.();
    }
    return {};
  }

  /** 1 = a place on the desktop, any other in common use. */
  async setGame(choice: number): Promise<void> {
    const isAdded = await (choice === 1 ? this.adddestop() : this.addcommonuse());
    if (!isAdded) return;
    if (choice === 1) this._isaddtodestop = true;
    else this._isaddtocommonuse = true;
    Notifier.send(ListenID.Main_ResetView);
  }

  isAddedToDestop(): Promise<Found> {
    const asked = this.host.ask('checkShortcut', {}).then(({ installed }) => {
      log.info('是否已添加快捷方式', installed);
      return installed ? Found.Yes : Found.No;
    });
    return asked.catch((error) => {
      logError('检查快捷方式失败', error);
      return Found.Unknown;
    });
  }

  isAddedToCommon(): Promise<Found> {
    const asked = this.host.ask('checkCommonUse', {}).then(({ isCommonUse }) => {
      log.info('设为常用查询结果为：', isCommonUse);
      return isCommonUse ? Found.Yes : Found.No;
    });
    return asked.catch((error) => {
      logError('设为常用查询失败', error);
      return Found.Unknown;
    });
  }

  adddestop(): Promise<boolean> {
    log.info('[adddestop]');
    const asked = this.host.ask('addShortcut', {}).then(() => {
      log.info('添加桌面成功');
      return true;
    });
    return asked.catch((error) => {
      logError('添加桌面失败', error);
      return false;
    });
  }

  addcommonuse(): Promise<boolean> {
    log.info('[addcommonuse]');
    const asked = this.host.ask('addCommonUse', {}).then(() => {
      log.info('设为常用成功');
      return true;
    });
    return asked.catch((error) => {
      logError('设为常用失败', error);
      return false;
    });
  }

  async showVideoAD(unit: string, result: AdResult): Promise<void> {
    if (this.video.joins(result)) return;
    ttPostbackCtl.adClick(REWARDED);
    const ad = this.rewardAd(unit);
    const request = this.video.begin(result);
    if (!ad) {
      request.fail();
      return;
    }
    this.isRewarded = false;
    try {
      await new Promise((success, fail) => {
        const shown = ad.show({ success, fail });
        // Some versions answer in this way.
        if (shown instanceof Promise) shown.then(success, fail);
      });
      request.shown();
      ttPostbackCtl.adImpression(REWARDED);
      ttPostbackCtl.adFill(REWARDED);
    } catch (error) {
      log.info('激励视频播放失败: ', messageOf(error));
      request.fail();
    }
  }

  override preLoadRewardVideo(): void {
    this.rewardAd(VideoIdList[EPlatform.KWAI_MICRO]![0]!);
  }

  share(
    _position: ShareType,
    info: ShareInfo,
    onSuccess?: () => void,
    onFail?: (reason?: string) => void,
  ): void {
    if (!info) return;
    this.host.ask('shareAppMessage', {}).then(
      () => onSuccess?.(),
      (error) => onFail?.(String(messageOf(error))),
    );
  }

  private async checkPlaces(): Promise<void> {
    const common = this.isAddedToCommon().then((found) => {
      this._canAddtoCommon = found !== Found.Unknown;
      this._isaddtocommonuse = found === Found.Yes;
      Notifier.send(ListenID.Main_ResetView);
    });
    const desktop = this.isAddedToDestop().then((found) => {
      this._canAddtodesk = found !== Found.Unknown;
      this._isaddtodestop = found === Found.Yes;
      Notifier.send(ListenID.Main_ResetView);
    });
    await Promise.all([common, desktop]);
  }

  private onShowCallback(): void {
    if (!this.host.call('isLaunchFromShortcut')) return;
    this._isfromdestop = true;
    Notifier.send(ListenID.Main_ResetView);
  }

  /** Made once; whatever it tells is for the latest request. */
  private rewardAd(adUnitId: string): RewardAd | undefined {
    if (this._rewardAd) return this._rewardAd;
    this._rewardAd = this.host.call('createRewardedVideoAd', { adUnitId });
    this._rewardAd?.onReward?.(() => {
      this.isRewarded = true;
    });
    this._rewardAd?.onClose((how) => {
      const isWatched = this.isRewarded || isFullView(how);
      if (isWatched && this.video.request?.isOpen) ttPostbackCtl.adImpressionDone(REWARDED);
      this.video.close(isWatched);
    });
    return this._rewardAd;
  }
}

function logError(what: string, error: HostError): void {
  if ((error.code ?? error.errCode) === NOT_OFFERED) log.info('暂不支持该功能');
  else log.info(what, messageOf(error));
}
