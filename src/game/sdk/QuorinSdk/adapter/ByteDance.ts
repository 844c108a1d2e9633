import { log, platform, storage } from '#engine';
import { CallID } from '#game/CallID';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { InventoryFlag } from '#game/StorageID';
import { adAttribution } from '#game/sdk/attribution';
import { GameUtil } from '#game/util/GameUtil';
import {
  type AdResultCallback,
  BaseSdk,
  type ShareMessage,
  type ShareOptions,
  type ShareType,
} from '../BaseSdk';
import { buildSettings } from '../config/settings';
import { ttPostbackCtl } from '../platform/bytedance/rlvtTT/ttPostbackCtl';
import type { LaunchOptions } from '../platform/bytedance/rlvtTT/wxapi/ReportPlatform';
import { SdkAlertAdapter } from '../relays';
import { ByteDanceBannerAd } from './byteDance/ByteDanceBannerAd';
import type { ByteDancePlatform, InterstitialAd } from './byteDance/ByteDancePlatform';
import { ByteDanceRewardedAd } from './byteDance/ByteDanceRewardedAd';
import { ByteDanceStorage } from './byteDance/ByteDanceStorage';
import { LaunchCodeHandler } from './byteDance/LaunchCodeHandler';
import { getErrorMessageOrCode, PlatformApi } from './common/PlatformApi';
import { pauseFightsDuringDialog } from './common/pauseFightsDuringDialog';
import { logInWithCode, runLoginCallbacks } from './common/platformLogin';
import { askToInstallUpdates, keepScreenOn, vibrate } from './common/platformServices';

const GAME_TITLE = '长龙短剑';
const SHARE_HASHTAGS = ['割草', '肉鸽', '挑战', '休闲'];
const FEED_SUBSCRIPTION_REQUEST = { type: 'play', scene: 3 };
/** The game reports this scene to Douyin when the lobby opens. */
const LOBBY_SCENE_REPORT = { sceneId: 7001, costTime: 350 };

/**
 * The adapter for Douyin. No other platform supports as many features, such as a sidebar, desktop shortcuts, gift codes
 * from live streams, and its own storage.
 */
export class ByteDance extends BaseSdk {
  shareList: ShareMessage[] = [];
  private readonly platformApi = new PlatformApi<ByteDancePlatform>('tt');
  private readonly rewardedAd = new ByteDanceRewardedAd(this.platformApi);
  private readonly bannerAd = new ByteDanceBannerAd(this.platformApi);
  private readonly redeemCodeHandler = new LaunchCodeHandler();
  /** If Douyin's storage isn't available, the engine's storage is used instead. */
  protected override readonly playerStorage = ByteDanceStorage.isSupportedBy(this.platformApi)
    ? new ByteDanceStorage(this.platformApi)
    : storage;
  private interstitialAd: InterstitialAd | undefined;
  private _isCanNavigateTo = false;
  private readonly _isCanAddtoDestop = true;
  private _curscene = '';

  get _isByteDancePlatform(): boolean {
    return !!this.platformApi.nativeApi;
  }

  override get canShare(): boolean {
    return this.platformApi.has('shareAppMessage');
  }

  override init(appId?: string): void {
    super.init(appId);
    if (!this._isByteDancePlatform) return;
    const { platformApi } = this;
    ttPostbackCtl.init();
    keepScreenOn(platformApi);
    this.enableShareButtons();
    askToInstallUpdates(platformApi, {
      promptText: '新版本已经准备好，是否立即使用？',
      onUpdateFound: () => platformApi.call('showToast', { title: '即将有更新请留意' }),
      onUpdateDeclined: () =>
        platformApi.call('showToast', { icon: 'none', title: '小程序下一次「冷启动」时会使用新版本' }),
    });
    this.addListeners();
    // The first `onShow` event may have been sent before the game could listen to it, so the launch options are
    // checked, too.
    const launch = platformApi.call('getLaunchOptionsSync');
    this.checkSceneValue(launch?.scene);
    this.checkOpenRecommendToCode(launch?.query?.feed_game_extra);
    platformApi.call('onShow', (options) => this.onShow(options));
  }

  logout(): void {}

  login(onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<boolean> {
    return runLoginCallbacks(this.checkLogin(), onOk, onFail);
  }

  override setShareList(list: ShareMessage[]): void {
    log.info('获取到分享配置', list);
    this.shareList = list;
  }

  getCdKey(): string | undefined {
    return this.redeemCodeHandler.giftCode || this.getQuery().game_cdkey;
  }

  checkGiftCode(code?: string, openView?: boolean): void {
    this.redeemCodeHandler.checkGiftCode(code, openView);
  }

  getRecommendKey(): string | null {
    return adAttribution.recommend || null;
  }

  checkOpenRecommendToCode(code?: string): void {
    this.redeemCodeHandler.checkOpenRecommendToCode(code);
  }

  getQuery(): NonNullable<LaunchOptions['query']> {
    return this.platformApi.call('getLaunchOptionsSync')?.query ?? {};
  }

  realNameAuth(): void {
    this.platformApi.callAsPromise('authenticateRealName', {}).then(
      () => log.info('用户实名认证成功'),
      () => log.info('用户实名认证失败'),
    );
  }

  showVideoAD(adUnit: string, result: AdResultCallback): void {
    void this.rewardedAd.show(adUnit, result);
  }

  override showBannerWithStyle(adUnit: string, _style: object, onLoaded?: () => void): void {
    this.bannerAd.show(adUnit, onLoaded);
  }

  override hideBanner(): void {
    this.bannerAd.hide();
  }

  override destroyBanner(): void {
    this.bannerAd.destroy();
  }

  /** Loads an interstitial ad and shows it as soon as it has loaded. */
  override showInsertAd(adUnitId = ''): void {
    if (this.interstitialAd) {
      this.interstitialAd.load().catch((error) => log.info('插屏发生错误', getErrorMessageOrCode(error)));
      return;
    }
    const ad = this.platformApi.call('createInterstitialAd', { adUnitId });
    this.interstitialAd = ad;
    ad?.onLoad(() => {
      ad.show().then(
        () => log.info('插屏广告展示成功'),
        (error) => log.info('插屏发生错误', getErrorMessageOrCode(error)),
      );
    });
    ad?.onError(({ errCode, errMsg }) => log.info('插屏发生错误', errCode, errMsg));
  }

  destroyInsertAd(): void {
    this.interstitialAd?.destroy();
    this.interstitialAd = undefined;
  }

  override sendEvent(name: string, data?: object): void {
    if (name !== 'reward_btn' || platform.environment.online)
      Notifier.send(ListenID.Event_SendEvent, name, data);
  }

  share(
    _position: ShareType,
    info: ShareOptions,
    onSuccess?: () => void,
    onFail?: (reason?: string) => void,
  ): void {
    if (!info) return;
    const requested = info.shareID && this.shareList.find(({ id }) => id === info.shareID);
    // Undefined if the backend server has sent no share messages. The game's title is shared in this case.
    const entry = requested || this.pickRandomShareMessage();
    const message = {
      channel: info.channel || 'article',
      extra: {
        ...info.extra,
        withVideoId: info.extra?.withVideoId || true,
        hashtag_list: info.extra?.hashtag_list ?? SHARE_HASHTAGS,
      },
      title: entry?.title ?? GAME_TITLE,
      desc: entry?.title ?? GAME_TITLE,
      imageUrl: entry?.image ?? '',
      query: entry ? GameUtil.objectToQueryString({ shareId: entry.id }) : '',
    };
    this.platformApi.callAsPromise('shareAppMessage', message).then(
      () => onSuccess?.(),
      (error) => onFail?.(String(getErrorMessageOrCode(error))),
    );
  }

  isCanNavigateTo(): boolean {
    return this._isCanNavigateTo;
  }

  isCanAddDestop(): boolean {
    return this._isCanAddtoDestop;
  }

  override vibrate(type = 0): void {
    vibrate(this.platformApi, type);
  }

  navigateToScene(scene = 'sidebar'): void {
    this.platformApi
      .callAsPromise('navigateToScene', { scene })
      .catch((error) => log.info('navigateToScene', getErrorMessageOrCode(error)));
  }

  getScene(): string {
    return this._curscene;
  }

  checkSceneValue(scene?: string | null): void {
    if (scene) this._curscene = scene;
  }

  async addtodestop(): Promise<void> {
    try {
      await this.platformApi.callAsPromise('addShortcut', {});
      log.info('添加桌面成功');
      gameManager.vo.knapsackVo.addGoods(InventoryFlag.DouyinDesktopShortcut);
      Notifier.send(ListenID.Main_ResetView);
    } catch (error) {
      log.info('添加桌面失败', getErrorMessageOrCode(error));
    }
  }

  async checkFeedSubscribeStatus(): Promise<void> {
    if (!buildSettings.feedContentId) return;
    try {
      const { status } = await this.platformApi.callAsPromise(
        'checkFeedSubscribeStatus',
        FEED_SUBSCRIPTION_REQUEST,
      );
      log.info('订阅状态: ', status);
      if (status !== false) return;
    } catch (error) {
      log.info('checkFeedSubscribeStatus失败原因: ', getErrorMessageOrCode(error));
      return;
    }
    const answer = this.platformApi.callAsPromise('requestFeedSubscribe', {
      ...FEED_SUBSCRIPTION_REQUEST,
      contentIDs: [buildSettings.feedContentId],
    });
    // The player may already have started the next fight.
    pauseFightsDuringDialog(answer);
    answer.then(
      ({ success }) => success && log.info('订阅成功'),
      (error) => log.info('订阅失败: ', getErrorMessageOrCode(error)),
    );
  }

  async requestSubscribeMessage(done?: (accepted: boolean) => void): Promise<void> {
    if (!buildSettings.messageTemplateId) {
      done?.(false);
      return;
    }
    const request = { tmplIds: [buildSettings.messageTemplateId] };
    const isAccepted = await this.platformApi.callAsPromise('requestSubscribeMessage', request).then(
      () => true,
      () => false,
    );
    SdkAlertAdapter.showNormalTipsOnce('订阅完成');
    done?.(isAccepted);
  }

  byteDaceReportScene(): void {
    this.platformApi.callAsPromise('reportScene', LOBBY_SCENE_REPORT).then(
      () => log.info('上报接口success: '),
      (error) => log.info('上报接口fail: ', getErrorMessageOrCode(error)),
    );
  }

  setClipboardData(data: string): void {
    if (!this._isByteDancePlatform) return;
    this.platformApi.callAsPromise('setClipboardData', { data }).then(
      () => SdkAlertAdapter.showNormalTipsOnce('ID已成功复制到剪贴板'),
      () => SdkAlertAdapter.showNormalTipsOnce('ID未能将文本复制到剪贴板'),
    );
  }

  private async checkLogin(): Promise<boolean> {
    const { code } = await this.platformApi
      .callAsPromise('login', { force: true })
      .catch(() => ({ code: '' }));
    return !!code && logInWithCode(code);
  }

  private addListeners(): void {
    Notifier.addListener(ListenID.Platform_NavigateTo, () => this.navigateToScene(), this);
    Notifier.addListener(ListenID.Platform_AddtoDestop, this.addtodestop, this);
    Notifier.addListener(ListenID.Login_Finish, this.onLogin_Finish, this);
    Notifier.addListener(ListenID.ByteDance_Check_Gift, this.checkGiftCode, this);
    Notifier.addListener(ListenID.Platform_SetClipboardData, this.setClipboardData, this);
    Notifier.addCall(CallID.Platform_CanNavigateTo, this.isCanNavigateTo, this);
    Notifier.addCall(CallID.Platform_CanAddDestop, this.isCanAddDestop, this);
    Notifier.addCall(CallID.Platform_GetScene, this.getScene, this);
    Notifier.addCall(CallID.Platform_Query, this.getQuery, this);
    Notifier.addCall(CallID.Platform_CdKey, this.getCdKey, this);
    Notifier.addCall(CallID.Platform_RecommendKey, this.getRecommendKey, this);
    Notifier.addListener(ListenID.Platform_checkFeedSubscribeStatus, this.checkFeedSubscribeStatus, this);
    Notifier.addListener(ListenID.Platform_byteDaceReportScene, this.byteDaceReportScene, this);
    Notifier.addListener(ListenID.Setting_RequestSubscribeMessage, this.requestSubscribeMessage, this);
  }

  /** Enables Douyin's own share buttons and sets what they share. */
  private enableShareButtons(): void {
    this.platformApi.callAsPromise('showShareMenu', {}).then(
      () => log.info('已成功显示转发按钮'),
      (error) => log.info('showShareMenu 调用失败', getErrorMessageOrCode(error)),
    );
    this.platformApi.call('onShareAppMessage', (request) => {
      if (request?.channel !== 'video')
        return { title: GAME_TITLE, desc: this.pickRandomShareMessage()?.title };
      const callbacks = { success: () => log.info('分享成功'), fail: () => log.info('分享失败') };
      return {
        channel: 'video',
        title: GAME_TITLE,
        imageUrl: '',
        extra: { withVideoId: true },
        ...callbacks,
      };
    });
  }

  private pickRandomShareMessage(): ShareMessage | undefined {
    return GameUtil.weightGetValue(this.shareList, 'weight');
  }

  private onShow(launch?: LaunchOptions | null): void {
    this.checkSceneValue(launch?.scene);
    this.checkGiftCode(launch?.query?.game_cdkey);
    this.checkOpenRecommendToCode(launch?.query?.feed_game_extra);
  }

  private onLogin_Finish(): void {
    log.info('[ByteDance][onLogin_Finish]');
    const { shareId } = this.getQuery();
    if (shareId) Notifier.send(ListenID.Event_SendEvent, 'Share', { id: shareId });
    if (!this.platformApi.has('checkScene')) {
      log.info('缺少[checkScene]方法');
      return;
    }
    this.platformApi.callAsPromise('checkScene', { scene: 'sidebar' }).then(
      ({ isExist }) => {
        this._isCanNavigateTo = !!isExist;
        Notifier.send(ListenID.Main_ResetView);
      },
      (error) => log.info('checkScene', getErrorMessageOrCode(error)),
    );
    if (this.platformApi.call('getSystemInfoSync')?.platform !== 'android') return;
    this.platformApi.callAsPromise('checkShortcut', {}).then(
      ({ status }) => {
        log.info('检查快捷方式', status);
        const { knapsackVo } = gameManager.vo;
        if (status?.exist && !knapsackVo.has(InventoryFlag.DouyinDesktopShortcut))
          knapsackVo.addGoods(InventoryFlag.DouyinDesktopShortcut);
      },
      (error) => log.info('检查快捷方式失败', getErrorMessageOrCode(error)),
    );
  }
}
