import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier, PriorHighest } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { adAttribution } from '#game/sdk/attribution';
import { DeferredActions } from '#game/sdk/QuorinSdk/adapter/common/DeferredActions';
import type { PlatformApi } from '#game/sdk/QuorinSdk/adapter/common/PlatformApi';
import { ONLINE_DEFAULT_INTERVAL } from './common/config';
import { Logger } from './common/Logger';
import { Params } from './common/Params';
import { Report } from './unit/Report';
import { ReportQueue } from './unit/ReportQueue';
import { TimeManage } from './unit/TimeManage';
import { Api } from './wxapi/network/Api';
import { Request } from './wxapi/network/Request';
import type { LaunchOptions, ReportPlatform } from './wxapi/ReportPlatform';

interface GameParams {
  app_name: string;
  channel: string;
  version: string;
  log_level: string;
}

/** Parameters of the launch URL that are copied to the analytics data under the same names. */
const ATTRIBUTION_PARAMETER_NAMES = ['mid3', 'projectid', 'promotionid', 'requestid', 'ztpage'] as const;
/** Launch parameters that may contain the ID of an advertisement. */
const AD_ID_PARAMETER_NAMES = ['promotionid', 'adid', 'aid', 'creative_id'];
/** Minimum length of an advertisement's ID. Shorter launch parameters have a different meaning. */
const MIN_AD_ID_LENGTH = 19;

/** Reports to the backend server how players come to the game, how long they stay, and which ads they see. */
export class AnalyticsReporter {
  readonly report: Report;
  private readonly params = new Params();
  private readonly times = new TimeManage();
  private readonly queue = new ReportQueue();
  /** These actions run early, so that the analytics that other listeners send are assigned to the player. */
  private readonly actionsAfterLogin = new DeferredActions(ListenID.Login_Finish, PriorHighest);
  private heartbeatTimer: Watcher | undefined;

  constructor(private readonly platformApi: PlatformApi<ReportPlatform>) {
    this.times.lockGetFirstServerTime.remove();
    this.report = new Report(this.params, this.times, this.queue);
  }

  initParams({ log_level, ...game }: GameParams): void {
    Request.platformApi = this.platformApi;
    Logger.setLogLevel(log_level);
    this.params.setGameParams(game);
    this.storeAdAttribution(this.platformApi.call('getLaunchOptionsSync') ?? {});
    void this.initReport();
    this.setInterval();
    this.platformApi.call('onShow', () => this.setInterval());
    this.platformApi.call('onHide', () => this.hide());
  }

  getReportList(): readonly object[] {
    return this.queue.getList();
  }

  getFirstReportServerTime(): number {
    return this.times.serverTimeOfFirstEvent.value;
  }

  getFirstReportClientTime(): number {
    return this.times.clientTimeOfFirstEvent.value;
  }

  getOnlineTime(): number {
    return this.times.onlineSeconds;
  }

  private storeAdAttribution(launch: LaunchOptions): void {
    const query = launch.query ?? {};
    this.params.setShowParams(query);
    if (query.feed_game_extra) adAttribution.recommend = query.feed_game_extra;
    for (const key of ATTRIBUTION_PARAMETER_NAMES)
      if (query[key] !== undefined) adAttribution[key] = query[key];
    const ad = AD_ID_PARAMETER_NAMES.map((key) => query[key]).find(Boolean) ?? '';
    if (ad.length >= MIN_AD_ID_LENGTH) adAttribution.ad_id = ad;
    adAttribution.video_id = launch.group_id ?? '';
  }

  /** Starts sending reports. If the player's ID isn't known yet, it is requested first. */
  private async initReport(): Promise<void> {
    if (!this.params.getUserParams().openid && !(await this.requestOpenId())) return;
    // Send the reports that an earlier session couldn't send.
    if (this.times.onlineSeconds > 0) void this.report.online();
    if (this.queue.len > 0) void this.report.reportQueue();
    void this.report.click();
    void this.report.active();
    void this.report.userInfo();
    this.actionsAfterLogin.runOrDefer(() => {
      this.updateOpenId(gameManager.vo.openId);
      Notifier.send(ListenID.Event_LoginTA, this.params.getUserParams().openid);
    });
  }

  /** Saves the player's ID after the login, because the player may have switched to a different account. */
  private updateOpenId(openid: string): void {
    if (openid && openid !== this.params.getUserParams().openid) this.params.setUserParams({ openid });
  }

  private async requestOpenId(): Promise<boolean> {
    Logger.info('## 重新调用登录获取openid');
    const { app_name } = this.params.getGameParams();
    const login = await this.platformApi.callAsPromise('login', {}).catch(() => null);
    if (!login?.code) {
      Logger.info('调用wx.login失败：');
      return false;
    }
    const response = await Api.getOpenid({ code: login.code, app_name }).catch(() => null);
    if (!response) Logger.info('## 调用获取openid接口失败：');
    else if (response.code !== 0) Logger.info('## 获取openid失败，返回参数为：', response.code);
    const openid = response?.data?.openid;
    if (response?.code !== 0 || !openid) return false;
    this.params.setUserParams({ openid: String(openid) });
    return true;
  }

  private setInterval(): void {
    if (this.heartbeatTimer) return;
    this.times.start.set();
    // Remove the end time of the previous online period, because it must not be combined with the new start time.
    this.times.end.remove();
    this.heartbeatTimer = Time.delay(ONLINE_DEFAULT_INTERVAL / 1000, this.onHeartbeat, null, this, -1);
  }

  private onHeartbeat(): void {
    this.times.end.set();
    Logger.info('## 在线时长', this.times.onlineSeconds);
    this.report.checkReportQueue(false);
  }

  private hide(): void {
    const { len } = this.queue;
    if (len > 0) {
      Logger.info(`## 处理退出未上报事件(共计${len}条)`);
      void this.report.reportQueue();
    }
    void this.report.online();
    this.heartbeatTimer?.cancel();
    this.heartbeatTimer = undefined;
  }
}
