import { host as device, director, log, system } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import {
  type AdResult,
  BaseSdk,
  type PayOrder,
  type RoleReport,
  type ShareEntry,
  type ShareInfo,
  ShareType,
} from '../BaseSdk';
import { FullVideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { ttPostbackCtl } from '../platform/bytedance/rlvtTT/ttPostbackCtl';
import { SdkAlertAdapter } from '../relays';
import './common/GameClubButton';
import { exchangeLogin, tellLogin } from './common/exchangeLogin';
import {
  type Asked,
  type Handlers,
  type Hears,
  type HostError,
  HostObject,
  messageOf,
} from './common/HostObject';
import {
  followInterruptions,
  keepScreenOn,
  offerUpdates,
  type ScreenHost,
  type SoundHost,
  type UpdatingHost,
  type VibratingHost,
  vibrate,
} from './common/hostServices';
import { RewardedVideo, type VideoAd } from './common/RewardedVideo';

interface InterstitialAd {
  show(): Promise<unknown>;
  onClose(handler: () => void): void;
  onLoad(handler: () => void): void;
}

interface SharedMessage {
  title?: string;
  imageUrl?: string;
  query?: string;
}

/** The publisher's own layer gives a token, the bare host a code: the back office takes either. */
interface LoginAnswer {
  code?: string;
  data?: { access_token?: string; p_uid?: string };
}

/** The operations of the global `wx`. */
interface WeChatHost extends ScreenHost, SoundHost, UpdatingHost, VibratingHost {
  /** Without handlers newer hosts answer by a promise, older ones not at all. */
  login?: (handlers?: Handlers<LoginAnswer>) => Promise<LoginAnswer> | undefined;
  exitMiniProgram?: () => void;
  showShareMenu?: Asked<{ withShareTicket: boolean; menus: string[] }>;
  onShareAppMessage?: (provider: () => SharedMessage) => void;
  shareAppMessage?: (message: SharedMessage) => void;
  onShow?: Hears<unknown>;
  offShow?: (handler: () => void) => void;
  createRewardedVideoAd?: (options: { adUnitId: string }) => VideoAd | undefined;
  createInterstitialAd?: (options: { adUnitId: string }) => InterstitialAd | undefined;
  getSystemInfoSync?: () => { screenWidth: number; screenHeight: number; pixelRatio: number };
  openCustomerServiceConversation?: Asked;
  getGameClubData?: Asked<{ dataTypeList: { type: number }[] }>;
  requestSubscribeSystemMessage?: Asked<{ msgTypeList: string[] }>;
  setClipboardData?: Asked<{ data: string }>;
  getLaunchOptionsSync?: () => unknown;
}

/** The host's own canvas can turn a part of itself into a file. */
interface HostCanvas {
  toTempFilePathSync?: (part: Record<string, number>) => string;
}

/** The publisher's payments. A build that has them puts them here. */
export interface PartnerPayments {
  pay(order: object): Promise<{ code: number }>;
  submitRoleInfo(role: object): Promise<unknown>;
  checkContent(text: string): Promise<{ data?: { pass?: boolean } }>;
}

const LOGIN_ALERT = 'ui/common/alert/CommonAlert';

/** The picture of a share without one: a part of the game's middle, in design pixels. */
const PICTURE = { width: 750, height: 600, lift: 56 };
const DESIGN = { width: 750, height: 1334 };

/** Milliseconds until a paid order is told. */
const PAID_AFTER = 300;

export class WeChatSdk extends BaseSdk {
  wxSdk: PartnerPayments | undefined;
  thinkingAnalyticsAPI:
    | { track(name: string, data?: object): void; setSuperProperties(props: object): void }
    | undefined;
  /** Milliseconds that the player has to stay away until a share counts. */
  delay = 2500;
  private readonly host = new HostObject<WeChatHost>('wx');
  private readonly video = new RewardedVideo({
    unsupported: '不支持视频广告, 请更新微信版本',
    early: '未完整观看视频广告',
    failure: '内容正在加载中，请稍后再试',
  });
  private readonly _shareList = new Map<ShareType, ShareEntry[]>();
  private interstitialAd: InterstitialAd | undefined;
  private isLoginAwaited = true;
  /** The share that the player is making. */
  private pendingShare: { start: number; onSuccess?: () => void; onFail?: () => void } | undefined;
  private readonly _fakeCb_bind = () => this._fakeCb();

  override get canShare(): boolean {
    return this.host.has('shareAppMessage', 'onShow');
  }

  override init(appId?: string): void {
    super.init(appId);
    const { host } = this;
    ttPostbackCtl.init();
    keepScreenOn(host);
    host.call('showShareMenu', { withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
    followInterruptions(host);
    offerUpdates(host, { question: '新版本已经准备好，是否重启应用？' });
    host.call('onShow', () => keepScreenOn(host));
    Notifier.addListener(ListenID.Setting_OpenGameService, this.openCustomerServiceConversation, this);
    Notifier.addListener(ListenID.Setting_SetClipboardData, this.setClipboardData, this);
    Notifier.addListener(ListenID.Setting_RequestSubscribeMessage, this.requestSubscribeMessage, this);
  }

  override exitGame(): void {
    if (this.host.has('exitMiniProgram')) this.host.call('exitMiniProgram');
    else super.exitGame();
  }

  logout(): void {
    throw new Error('Method not implemented.');
  }

  login(onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<boolean> {
    log.info('login');
    return tellLogin(this.checkLogin(), onOk, onFail);
  }

  /** The game has begun without a login: nothing may stand before it any more. */
  override stopLogin(): void {
    this.isLoginAwaited = false;
    UIManager.getView(LOGIN_ALERT)?.close();
  }

  showVideoAD(unit: string, result: AdResult): void {
    const make = () => this.host.call('createRewardedVideoAd', { adUnitId: unit });
    void this.video.playOnce(make, result);
  }

  override preLoadRewardVideo(): void {
    this.prepareInterstitial(FullVideoIdList[EPlatform.WECHAT_GAME] ?? '');
  }

  override showFullVideoAD(unit: string): void {
    this.showInsertAd(unit);
  }

  override showInsertAd(unit = ''): void {
    this.prepareInterstitial(unit);
    this.interstitialAd?.show().catch((error) => log.info('插屏失败', messageOf(error)));
  }

  /** This host's game shows none. */
  createBanner(): void {}

  override setShareList(list: ShareEntry[]): void {
    for (const entry of list) {
      const known = this._shareList.get(entry.position);
      if (known) known.push(entry);
      else this._shareList.set(entry.position, [entry]);
    }
    const [first] = this._shareList.get(ShareType.SHARE_NORMAL) ?? [];
    if (first) this.host.call('onShareAppMessage', () => ({ title: first.title, imageUrl: first.image }));
  }

  /** Nobody tells whether the player has shared: he did when he stayed away long enough. */
  share(position: ShareType, info: ShareInfo, onSuccess?: () => void, onFail?: () => void): void {
    if (!this.canShare) {
      onFail?.();
      return;
    }
    this.pendingShare = { start: device.now(), onSuccess, onFail };
    this.host.call('onShow', this._fakeCb_bind);
    const { title, image, query } = info;
    const entries = this._shareList.get(position) ?? [];
    const entry = entries[Math.floor(device.random() * entries.length)];
    if (entry) {
      const imageUrl = entry.image || this.getshareImageByPosSize();
      Time.delay(0, () =>
        this.host.call('shareAppMessage', { title: title || entry.title, imageUrl, query }),
      );
    } else {
      const id = `open_id=${this.getOpenId()}`;
      this.host.call('shareAppMessage', { title, imageUrl: image, query: query ? `${query}&${id}` : id });
    }
  }

  override vibrate(kind = 0): void {
    vibrate(this.host, kind);
  }

  override sendEvent(name: string, data?: object): void {
    this.thinkingAnalyticsAPI?.track(name, data);
  }

  override setSuperProperties(props: object): void {
    this.thinkingAnalyticsAPI?.setSuperProperties(props);
  }

  override setUserProperties(kind: string, props: object): void {
    system.emit('Event_SetUserProperty', kind, props);
  }

  override async toPay(order: PayOrder): Promise<void> {
    const { roleId, roleName, roleLevel, serverId, serverName } = order;
    const asked = {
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
      if (!this.wxSdk) throw new Error('This build has no payments');
      const { code } = await this.wxSdk.pay(asked);
      if (code === 200) Time.delay(PAID_AFTER / 1000, () => system.emit('payFinish', 200, order.orderId));
    } catch (refusal) {
      const isPaid = (refusal as HostError)?.code === 500;
      if (isPaid) {
        const desc = '发货异常，请尝试重新登录，如仍有异常，请及时联系客服反馈';
        SdkAlertAdapter.showCommonAlert({ title: '提示', desc });
      }
      system.emit('payFinish', isPaid ? -1 : 0, refusal);
    }
  }

  override notifyCreateRole(role: RoleReport): void {
    this.reportRole('roleCreate', role);
  }

  override notifyRoleEnterGame(role: RoleReport): void {
    this.reportRole('enterGame', role);
  }

  override async checkContent(text: string): Promise<boolean> {
    const answer = await this.wxSdk?.checkContent(text).catch(() => undefined);
    return !!answer?.data?.pass;
  }

  openCustomerServiceConversation(): void {
    this.host
      .ask('openCustomerServiceConversation', {})
      .catch((error) => log.info('[openCustomerServiceConversation]-fail', messageOf(error)));
  }

  async getGameClubData(): Promise<unknown> {
    const dataTypeList = Array.from({ length: 9 }, (_, i) => ({ type: i + 1 }));
    return this.host.ask('getGameClubData', { dataTypeList });
  }

  requestSubscribeMessage(done?: (accepted: boolean) => void): void {
    const msgTypeList = ['SYS_MSG_TYPE_INTERACTIVE', 'SYS_MSG_TYPE_RANK'];
    this.host.ask('requestSubscribeSystemMessage', { msgTypeList }).then(
      () => done?.(true),
      (error) => log.info('requestSubscribeSystemMessage', messageOf(error)),
    );
  }

  setClipboardData(data: string): void {
    this.host
      .ask('setClipboardData', { data })
      .catch((error) => log.info('setClipboardData', messageOf(error)));
  }

  getLaunchOptionsSync(): unknown {
    return this.host.call('getLaunchOptionsSync');
  }

  /** A host that refuses is asked again when the player has read so, as long as the game waits. */
  private async checkLogin(): Promise<boolean> {
    if (!this.host.has('login')) return false;
    try {
      const { data, code } = await (this.host.api!.login!() ?? this.host.ask('login', {}));
      const token = data?.access_token || code;
      if (!token) throw new Error('no token');
      this.setOpenId(data?.p_uid ?? '');
      log.info('checkLogin');
      return await exchangeLogin(token);
    } catch (error) {
      log.info('登录失败！', messageOf(error));
    }
    if (!this.isLoginAwaited) return false;
    await new Promise<void>((confirmCb) =>
      SdkAlertAdapter.showCommonAlert({ title: '提示', desc: '登录失败，请重试', confirmCb }),
    );
    return this.checkLogin();
  }

  private prepareInterstitial(adUnitId: string): void {
    if (this.interstitialAd) return;
    this.interstitialAd = this.host.call('createInterstitialAd', { adUnitId });
    this.interstitialAd?.onClose(() => log.info('插屏广告关闭'));
    this.interstitialAd?.onLoad(() => log.info('加载成功'));
  }

  /** The player is back. */
  private _fakeCb(): void {
    this.host.call('offShow', this._fakeCb_bind);
    const { pendingShare } = this;
    this.pendingShare = undefined;
    if (!pendingShare) return;
    if (device.now() - pendingShare.start >= this.delay) pendingShare.onSuccess?.();
    else pendingShare.onFail?.();
  }

  private getshareImageByPosSize(): string | undefined {
    const screen = this.host.call('getSystemInfoSync');
    if (!screen) return undefined;
    const { width, height } = director.canvasSize;
    const scale = Math.min(width / DESIGN.width, height / DESIGN.height);
    // Device pixels of one design pixel.
    const x = (screen.screenWidth * scale * screen.pixelRatio) / width;
    const y = (screen.screenHeight * scale * screen.pixelRatio) / height;
    return new HostObject<HostCanvas>('canvas').call('toTempFilePathSync', {
      x: ((width / scale - PICTURE.width) / 2) * x,
      y: ((height / scale - PICTURE.height) / 2 - PICTURE.lift) * y,
      width: PICTURE.width * x,
      height: PICTURE.height * y,
      destWidth: 400,
      destHeight: 300,
    });
  }

  private reportRole(action: string, { serverId, serverName, roleId, roleName, level }: RoleReport): void {
    const role = {
      action,
      server_id: Number(serverId),
      server_name: serverName,
      role_id: Number(roleId),
      role_name: roleName,
      role_level: String(level || 1),
      role_createtime: String(device.now()),
      role_leveltime: '',
      role_gender: '无',
      role_vip: 0,
      role_balance: 0,
      role_fightvalue: '0',
      role_profession: '无',
      role_partyname: '无',
      role_oldname: '',
    };
    this.wxSdk?.submitRoleInfo(role).catch((error) => log.info('submitRoleInfo', messageOf(error)));
  }
}
