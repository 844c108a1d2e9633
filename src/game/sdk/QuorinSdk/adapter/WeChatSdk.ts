/*
 * Runs the game on WeChat through the global object `wx`, with an optional publisher SDK for
 * payments, text checks and role reports. Login runs in a loop: a failed attempt shows an alert
 * and is repeated on confirmation, until the game reports that it has started without a login.
 * Sharing is judged by time: `share` stores the start and the callbacks, and the next `onShow`
 * event decides between success and failure. Rewarded ads are created through `rewardedAds`, while
 * a single interstitial ad object is kept and reused. Payment results reach the game as the
 * `payFinish` event.
 */
import { director, log, platform, system } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import {
  type AdResultCallback,
  BaseSdk,
  type PurchaseOrder,
  type RoleInfo,
  type ShareMessage,
  type ShareOptions,
  ShareType,
} from '../BaseSdk';
import { FullVideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { ttPostbackCtl } from '../platform/bytedance/rlvtTT/ttPostbackCtl';
import { SdkAlertAdapter } from '../relays';
import './common/GameClubButton';
import {
  type AddListener,
  type AsyncFunction,
  getErrorMessageOrCode,
  PlatformApi,
  type PlatformError,
  type ResultCallbacks,
} from './common/PlatformApi';
import { logInWithCode, runLoginCallbacks } from './common/platformLogin';
import {
  askToInstallUpdates,
  keepScreenOn,
  type PlatformAudioApi,
  type PlatformScreenApi,
  type PlatformUpdateApi,
  type PlatformVibrationApi,
  pauseMusicOnInterruptions,
  vibrate,
} from './common/platformServices';
import { type RewardedAd, RewardedAds } from './common/RewardedAds';

interface InterstitialAd {
  show(): Promise<unknown>;
  onClose(handler: () => void): void;
  onLoad(handler: () => void): void;
}

interface WeChatShareOptions {
  title?: string;
  imageUrl?: string;
  query?: string;
}

/**
 * The result of a login. The publisher's SDK returns an access token, while WeChat itself returns a code. The backend
 * server accepts both.
 */
interface LoginResult {
  code?: string;
  data?: { access_token?: string; p_uid?: string };
}

/** The functions of WeChat's global object `wx` that the game uses. */
interface WeChatPlatform
  extends PlatformScreenApi,
    PlatformAudioApi,
    PlatformUpdateApi,
    PlatformVibrationApi {
  /** If this is called without handlers, new versions of WeChat return a promise, but old ones never respond. */
  login?: (handlers?: ResultCallbacks<LoginResult>) => Promise<LoginResult> | undefined;
  exitMiniProgram?: () => void;
  showShareMenu?: AsyncFunction<{ withShareTicket: boolean; menus: string[] }>;
  onShareAppMessage?: (provider: () => WeChatShareOptions) => void;
  shareAppMessage?: (message: WeChatShareOptions) => void;
  onShow?: AddListener<unknown>;
  offShow?: (handler: () => void) => void;
  createRewardedVideoAd?: (options: { adUnitId: string }) => RewardedAd | undefined;
  createInterstitialAd?: (options: { adUnitId: string }) => InterstitialAd | undefined;
  getSystemInfoSync?: () => { screenWidth: number; screenHeight: number; pixelRatio: number };
  openCustomerServiceConversation?: AsyncFunction;
  getGameClubData?: AsyncFunction<{ dataTypeList: { type: number }[] }>;
  requestSubscribeSystemMessage?: AsyncFunction<{ msgTypeList: string[] }>;
  setClipboardData?: AsyncFunction<{ data: string }>;
  getLaunchOptionsSync?: () => unknown;
}

/** WeChat's global object `canvas`, which can save a part of the screen as an image file. */
interface WeChatCanvas {
  toTempFilePathSync?: (part: Record<string, number>) => string;
}

/** The publisher's SDK for payments and text checks. Builds that include it assign it to `WeChatSdk.wxSdk`. */
export interface PublisherSdk {
  pay(order: object): Promise<{ code: number }>;
  submitRoleInfo(role: object): Promise<unknown>;
  checkContent(text: string): Promise<{ data?: { pass?: boolean } }>;
}

const LOGIN_ALERT_VIEW_PATH = 'ui/common/alert/CommonAlert';

/**
 * Area of the screenshot that is shared if a share message has no image, in design pixels. The area is centred, but
 * moved up by `offsetY`.
 */
const SCREENSHOT_AREA = { width: 750, height: 600, offsetY: 56 };
const DESIGN_SIZE = { width: 750, height: 1334 };

/** Milliseconds after a successful payment until it is reported to the game. */
const PAYMENT_REPORT_DELAY_MS = 300;

export class WeChatSdk extends BaseSdk {
  /**
   * Assigned from outside and possibly absent. Without it, a payment is reported as failed,
   * `checkContent` returns false, and role reports are skipped.
   */
  wxSdk: PublisherSdk | undefined;
  /**
   * Assigned from outside. Until then, events and super properties are dropped, not queued. User
   * properties don't depend on it, because they are sent as an engine event.
   */
  thinkingAnalyticsAPI:
    | { track(name: string, data?: object): void; setSuperProperties(props: object): void }
    | undefined;
  /** Sharing only counts if the player leaves the game for at least this many milliseconds. */
  delay = 2500;
  private readonly platformApi = new PlatformApi<WeChatPlatform>('wx');
  private readonly rewardedAds = new RewardedAds({
    unsupportedMessage: '不支持视频广告, 请更新微信版本',
    closedEarlyMessage: '未完整观看视频广告',
    failureMessage: '内容正在加载中，请稍后再试',
  });
  /**
   * Prepared messages grouped by the place in the game where sharing starts. `share` picks one of
   * a group at random.
   */
  private readonly _shareList = new Map<ShareType, ShareMessage[]>();
  private interstitialAd: InterstitialAd | undefined;
  /**
   * While this is true, a failed login leads to an alert and another attempt. `onLoginTimeout`
   * clears it, and nothing sets it again.
   */
  private isWaitingForLogin = true;
  /** Set while the player has left the game to share it. */
  private pendingShare: { start: number; onSuccess?: () => void; onFail?: () => void } | undefined;
  /**
   * Kept as one function object, because `offShow` only removes the very function that was passed
   * to `onShow`. A new arrow function at each place would leave the old handler registered.
   */
  private readonly _fakeCb_bind = () => this._fakeCb();

  override get canShare(): boolean {
    // `onShow` is required as well, because the player's return is the only sign from which the
    // result of sharing is derived.
    return this.platformApi.has('shareAppMessage', 'onShow');
  }

  override init(appId?: string): void {
    super.init(appId);
    const { platformApi } = this;
    ttPostbackCtl.init();
    keepScreenOn(platformApi);
    platformApi.call('showShareMenu', { withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
    pauseMusicOnInterruptions(platformApi);
    askToInstallUpdates(platformApi, { promptText: '新版本已经准备好，是否重启应用？' });
    // The screen setting doesn't outlast leaving the game, so it is applied again at each return.
    platformApi.call('onShow', () => keepScreenOn(platformApi));
    Notifier.addListener(ListenID.Setting_OpenGameService, this.openCustomerServiceConversation, this);
    Notifier.addListener(ListenID.Setting_SetClipboardData, this.setClipboardData, this);
    Notifier.addListener(ListenID.Setting_RequestSubscribeMessage, this.requestSubscribeMessage, this);
  }

  override exitGame(): void {
    if (this.platformApi.has('exitMiniProgram')) this.platformApi.call('exitMiniProgram');
    else super.exitGame();
  }

  logout(): void {
    throw new Error('Method not implemented.');
  }

  login(onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<boolean> {
    log.info('login');
    return runLoginCallbacks(this.checkLogin(), onOk, onFail);
  }

  /** Called when the game starts without a login. Closes the login alert, because it would cover the game. */
  override onLoginTimeout(): void {
    // Cleared before the alert is closed. A login attempt that is still running may fail later,
    // and it would otherwise open the alert again over the running game.
    this.isWaitingForLogin = false;
    UIManager.getView(LOGIN_ALERT_VIEW_PATH)?.close();
  }

  showVideoAD(adUnit: string, result: AdResultCallback): void {
    const createAd = () => this.platformApi.call('createRewardedVideoAd', { adUnitId: adUnit });
    void this.rewardedAds.playNewAd(createAd, result);
  }

  override preLoadRewardVideo(): void {
    // Prepares the interstitial ad, not a rewarded one. Rewarded ads get their creation function
    // with each call of `showVideoAD`.
    this.prepareInterstitialAd(FullVideoIdList[EPlatform.WECHAT_GAME] ?? '');
  }

  override showFullVideoAD(adUnit: string): void {
    this.showInsertAd(adUnit);
  }

  override showInsertAd(adUnit = ''): void {
    // Makes sure that the ad object exists if nothing was preloaded. If WeChat provides none, the
    // call ends without showing anything.
    this.prepareInterstitialAd(adUnit);
    this.interstitialAd?.show().catch((error) => log.info('插屏失败', getErrorMessageOrCode(error)));
  }

  /** Does nothing, because the game shows no banner ads on WeChat. */
  createBanner(): void {}

  override setShareList(list: ShareMessage[]): void {
    // Entries are added to those from earlier calls, and existing groups are not replaced.
    for (const entry of list) {
      const entries = this._shareList.get(entry.position);
      if (entries) entries.push(entry);
      else this._shareList.set(entry.position, [entry]);
    }
    // Sharing from WeChat's own menu always uses the first normal message, unlike `share`, which
    // picks at random. Without a normal message, no provider is registered.
    const [first] = this._shareList.get(ShareType.SHARE_NORMAL) ?? [];
    if (first)
      this.platformApi.call('onShareAppMessage', () => ({ title: first.title, imageUrl: first.image }));
  }

  /**
   * Shares the game. WeChat doesn't report whether the player has really shared it, so sharing counts as successful if
   * the player stays away long enough.
   */
  share(position: ShareType, info: ShareOptions, onSuccess?: () => void, onFail?: () => void): void {
    if (!this.canShare) {
      onFail?.();
      return;
    }
    // Has to be set before WeChat's share dialog opens, because `_fakeCb` reads the start time and
    // the callbacks from here when the player returns.
    this.pendingShare = { start: platform.now(), onSuccess, onFail };
    this.platformApi.call('onShow', this._fakeCb_bind);
    const { title, image, query } = info;
    const entries = this._shareList.get(position) ?? [];
    // With three entries and a random value of 0.7, 2.1 is rounded down to index 2. With no
    // entries the index is 0, which yields undefined and leads to the branch without a prepared
    // message.
    const entry = entries[Math.floor(platform.random() * entries.length)];
    if (entry) {
      // The screenshot is only taken if the prepared message has no image. In this branch the
      // caller's title takes precedence over the prepared one, but the caller's image isn't used.
      const imageUrl = entry.image || this.getshareImageByPosSize();
      Time.delay(0, () =>
        this.platformApi.call('shareAppMessage', { title: title || entry.title, imageUrl, query }),
      );
    } else {
      // Without a prepared message, the caller's title and image are used, and the player's open
      // ID is added to the query. A query of 'a=1' becomes 'a=1&open_id=' followed by the ID.
      const id = `open_id=${this.getOpenId()}`;
      this.platformApi.call('shareAppMessage', {
        title,
        imageUrl: image,
        query: query ? `${query}&${id}` : id,
      });
    }
  }

  override vibrate(type = 0): void {
    vibrate(this.platformApi, type);
  }

  override sendEvent(name: string, data?: object): void {
    this.thinkingAnalyticsAPI?.track(name, data);
  }

  override setSuperProperties(props: object): void {
    this.thinkingAnalyticsAPI?.setSuperProperties(props);
  }

  override setUserProperties(type: string, props: object): void {
    system.emit('Event_SetUserProperty', type, props);
  }

  override async toPay(order: PurchaseOrder): Promise<void> {
    const { roleId, roleName, roleLevel, serverId, serverName } = order;
    // The level is sent as text: a missing level becomes an empty text, while level 0 stays '0',
    // because `??` only replaces null and undefined.
    const request = {
      role_id: roleId,
      role_name: roleName,
      role_level: String(roleLevel ?? ''),
      server_id: serverId,
      server_name: serverName,
      amt: order.price,
      goods_name: order.goodsName,
      game_order_no: order.orderId,
      game_ext: order.goodsId ?? '',
    };
    try {
      // Thrown inside the try block, so that it is reported like a failed payment. The error has
      // no code, so the game receives `payFinish` with 0.
      if (!this.wxSdk) throw new Error('This build has no payment service');
      const { code } = await this.wxSdk.pay(request);
      // The delay is given in seconds, so the 300 milliseconds become 0.3.
      if (code === 200)
        Time.delay(PAYMENT_REPORT_DELAY_MS / 1000, () => system.emit('payFinish', 200, order.orderId));
    } catch (error) {
      // Code 500 stands for an order that was paid but not delivered. The game then receives -1
      // instead of 0, and the player is asked to log in again or to contact support. Any other
      // error counts as not paid.
      const isPaid = (error as PlatformError)?.code === 500;
      if (isPaid) {
        const desc = '发货异常，请尝试重新登录，如仍有异常，请及时联系客服反馈';
        SdkAlertAdapter.showCommonAlert({ title: '提示', desc });
      }
      system.emit('payFinish', isPaid ? -1 : 0, error);
    }
  }

  override notifyCreateRole(role: RoleInfo): void {
    this.reportPlayerCharacter('roleCreate', role);
  }

  override notifyRoleEnterGame(role: RoleInfo): void {
    this.reportPlayerCharacter('enterGame', role);
  }

  override async checkContent(text: string): Promise<boolean> {
    // Text only passes if the service explicitly says so. A missing SDK, a failed call and a
    // response without data all lead to false.
    const response = await this.wxSdk?.checkContent(text).catch(() => undefined);
    return !!response?.data?.pass;
  }

  openCustomerServiceConversation(): void {
    this.platformApi
      .callAsPromise('openCustomerServiceConversation', {})
      .catch((error) => log.info('[openCustomerServiceConversation]-fail', getErrorMessageOrCode(error)));
  }

  async getGameClubData(): Promise<unknown> {
    // Requests the data types 1 to 9 in one call.
    const dataTypeList = Array.from({ length: 9 }, (_, i) => ({ type: i + 1 }));
    return this.platformApi.callAsPromise('getGameClubData', { dataTypeList });
  }

  requestSubscribeMessage(done?: (accepted: boolean) => void): void {
    const msgTypeList = ['SYS_MSG_TYPE_INTERACTIVE', 'SYS_MSG_TYPE_RANK'];
    this.platformApi.callAsPromise('requestSubscribeSystemMessage', { msgTypeList }).then(
      () => done?.(true),
      (error) => log.info('requestSubscribeSystemMessage', getErrorMessageOrCode(error)),
    );
  }

  setClipboardData(data: string): void {
    this.platformApi
      .callAsPromise('setClipboardData', { data })
      .catch((error) => log.info('setClipboardData', getErrorMessageOrCode(error)));
  }

  getLaunchOptionsSync(): unknown {
    return this.platformApi.call('getLaunchOptionsSync');
  }

  /**
   * Logs in to WeChat. If this fails while the game is still waiting for the login, an alert is shown. The login is
   * repeated when the player confirms the alert.
   */
  private async checkLogin(): Promise<boolean> {
    // Ends without an alert, because repeating the login can't help if WeChat doesn't offer the
    // function.
    if (!this.platformApi.has('login')) return false;
    try {
      // The call without handlers comes first. If it returns undefined, as old versions do, the
      // login is requested again with handlers. The first call never responds there, so only one
      // answer is processed.
      const { data, code } = await (this.platformApi.nativeApi!.login!() ??
        this.platformApi.callAsPromise('login', {}));
      // The publisher's access token takes precedence over WeChat's code. `||` also skips an empty
      // token, which `??` would accept.
      const token = data?.access_token || code;
      if (!token) throw new Error('WeChat returned no login token');
      this.setOpenId(data?.p_uid ?? '');
      log.info('checkLogin');
      // The `await` is needed here: without it, a rejected backend login would leave the method
      // past the catch block, and neither the log entry nor the alert would follow. A result that
      // arrives without an error is returned as it is, even if it is false.
      return await logInWithCode(token);
    } catch (error) {
      log.info('登录失败！', getErrorMessageOrCode(error));
    }
    // Checked after the failure and not before the attempt, because the game may have started
    // without a login in the meantime.
    if (!this.isWaitingForLogin) return false;
    // Holds the login open until the player confirms the alert, so the caller's promise isn't
    // settled between two attempts.
    await new Promise<void>((confirmCb) =>
      SdkAlertAdapter.showCommonAlert({ title: '提示', desc: '登录失败，请重试', confirmCb }),
    );
    // Starts over with a new login token. The number of attempts isn't limited.
    return this.checkLogin();
  }

  private prepareInterstitialAd(adUnitId: string): void {
    // The first object is kept, so the ad unit of later calls has no effect. If creation returned
    // nothing, the next call tries again.
    if (this.interstitialAd) return;
    this.interstitialAd = this.platformApi.call('createInterstitialAd', { adUnitId });
    this.interstitialAd?.onClose(() => log.info('插屏广告关闭'));
    this.interstitialAd?.onLoad(() => log.info('加载成功'));
  }

  /** Called when the player returns to the game after sharing it. */
  private _fakeCb(): void {
    // Removed at the first return, because `share` registers the handler anew each time. Otherwise
    // later returns would keep calling it.
    this.platformApi.call('offShow', this._fakeCb_bind);
    const { pendingShare } = this;
    // Cleared before the callbacks run. A callback may start another share at once, and clearing
    // afterwards would erase that new entry.
    this.pendingShare = undefined;
    if (!pendingShare) return;
    // With the default delay, a return after 2000 ms counts as a failure, and one after 2500 ms or
    // more as a success.
    if (platform.now() - pendingShare.start >= this.delay) pendingShare.onSuccess?.();
    else pendingShare.onFail?.();
  }

  /**
   * Saves the middle of the screen as a temporary file and returns its path. Without system
   * information there is no way to convert the coordinates, so the message is sent without an
   * image.
   */
  private getshareImageByPosSize(): string | undefined {
    const screen = this.platformApi.call('getSystemInfoSync');
    if (!screen) return undefined;
    const { width, height } = director.canvasSize;
    // The smaller ratio is the scale at which the whole design fits on the canvas. Dividing the
    // canvas size by it gives the visible area in design pixels, which may exceed the design in
    // one direction.
    const scale = Math.min(width / DESIGN_SIZE.width, height / DESIGN_SIZE.height);
    // Device pixels per design pixel, horizontally and vertically.
    const x = (screen.screenWidth * scale * screen.pixelRatio) / width;
    const y = (screen.screenHeight * scale * screen.pixelRatio) / height;
    // For a canvas of 750 by 1500, a screen of 375 by 750 and a pixel ratio of 2, the scale is 1
    // and both factors are 1. The area then starts at x = (750 - 750) / 2 = 0 and y = (1500 - 600)
    // / 2 - 56 = 394, and measures 750 by 600.
    return new PlatformApi<WeChatCanvas>('canvas').call('toTempFilePathSync', {
      x: ((width / scale - SCREENSHOT_AREA.width) / 2) * x,
      y: ((height / scale - SCREENSHOT_AREA.height) / 2 - SCREENSHOT_AREA.offsetY) * y,
      width: SCREENSHOT_AREA.width * x,
      height: SCREENSHOT_AREA.height * y,
      destWidth: 400,
      destHeight: 300,
    });
  }

  private reportPlayerCharacter(
    action: string,
    { serverId, serverName, roleId, roleName, level }: RoleInfo,
  ): void {
    // The IDs are converted to numbers and the level to text, with '1' for a missing level or
    // level 0. The fields from `role_leveltime` on are constants and say nothing about the player.
    const role = {
      action,
      server_id: Number(serverId),
      server_name: serverName,
      role_id: Number(roleId),
      role_name: roleName,
      role_level: String(level || 1),
      role_createtime: String(platform.now()),
      role_leveltime: '',
      role_gender: '无',
      role_vip: 0,
      role_balance: 0,
      role_fightvalue: '0',
      role_profession: '无',
      role_partyname: '无',
      role_oldname: '',
    };
    // The game doesn't wait for the report, and a failure is only logged. Without the SDK,
    // optional chaining skips the whole chain, including `catch`.
    this.wxSdk
      ?.submitRoleInfo(role)
      .catch((error) => log.info('submitRoleInfo', getErrorMessageOrCode(error)));
  }
}
