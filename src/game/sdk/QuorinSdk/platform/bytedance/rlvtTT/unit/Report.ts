import { Time } from '#game/framework/time/Time';
import { getClientTime, getSign, type RequestFields } from '#game/sdk/QuorinSdk/net/sign';
import { API_SECRET, LIMIT_REPORT_COUNT, LIMIT_REPORT_INTERVAL } from '../common/config';
import { getServerTime } from '../common/function';
import { Logger } from '../common/Logger';
import type { Params } from '../common/Params';
import { Api } from '../wxapi/network/Api';
import type { ReportQueue } from './ReportQueue';
import type { TimeManage } from './TimeManage';

export type ReportEvent = Record<string, string | number>;

/** Launch parameters that are only set if the player came through an advertisement. */
const AD_CLICK_PARAMETER_NAMES = ['w_cid', 'clickid'];
const AD_TRACKING_PARAMETER_NAMES = [
  'clickid',
  'requestid',
  'os',
  'imei',
  'android_id',
  'mac',
  'idfa',
  'idfa_md5',
  'd_m',
  'idfv',
  'oaid',
];
const BATCH_SEND_DELAY_SECONDS = 0.5;

/**
 * Creates and sends the reports. Ad events are sent in batches, most other reports immediately. Callers don't wait for
 * the result.
 */
export class Report {
  readonly adRequest = this.createAdEventReporter('ad_request', '广告请求');
  readonly adFill = this.createAdEventReporter('ad_fill', '广告填充');
  readonly adClick = this.createAdEventReporter('ad_click', '广告触发');
  readonly adImpression = this.createAdEventReporter('ad_impression', '广告展示');
  readonly adImpressionDone = this.createAdEventReporter('ad_impression_done', '广告播放完成');

  constructor(
    private readonly params: Params,
    private readonly times: TimeManage,
    private readonly queue: ReportQueue,
  ) {}

  private get clickid(): string {
    return this.params.getShowParams('clickid');
  }

  /** Reports that the player came to the game through an advertisement. */
  async click(): Promise<void> {
    const query = this.params.getShowParams();
    if (!AD_CLICK_PARAMETER_NAMES.some((key) => query[key])) return;
    const { app_name, channel, version } = this.params.getGameParams();
    const game = {
      rl_track_channel: 'tt_ttmn',
      rl_app_name: app_name,
      rl_channel: channel,
      rl_version: version,
    };
    const payload = { ...game, ...query, rl_opi: this.params.getUserParams().openid };
    const sent = await Api.click(payload).catch(() => null);
    Logger.info(sent ? '## 上报监测数据完成' : '## 监测数据上报失败;');
  }

  async active(): Promise<void> {
    const event = { d_type: 'u_op', t: getClientTime(), act: 'active', wds: '激活', clickid: this.clickid };
    if (!(await this.sendEventNow(event))) Logger.info('## 激活上报失败;');
  }

  async online(): Promise<void> {
    const { end, start, onlineSeconds } = this.times;
    const event = { d_type: 'u_op', t: end.value, act: 'time', wds: '时长', tab1: onlineSeconds };
    start.remove();
    end.remove();
    if (!(await this.sendEventNow({ ...event, clickid: this.clickid }))) Logger.info('## 在线时长上报失败;');
  }

  async userInfo(): Promise<void> {
    const platform = this.params.getGameParams().channel;
    const device = Object.fromEntries(
      AD_TRACKING_PARAMETER_NAMES.map((key) => [key, this.params.getShowParams(key)]),
    );
    const isSent = await this.sendEventNow({ d_type: 'u', platform, t: getClientTime(), ...device });
    Logger.info(isSent ? '## 上报用户信息成功;' : '## 上报用户信息失败;');
  }

  other(act: string, wds: string): void {
    this.add({ d_type: 'u_op', t: getClientTime(), clickid: this.clickid, act, wds });
  }

  /**
   * Sends the waiting events if there are enough of them, or if the first one has waited long enough. `isNewEvent`
   * means that an event was just added, which starts the waiting time if it isn't running yet.
   */
  checkReportQueue(isNewEvent = true): void {
    const { queue, times } = this;
    if (isNewEvent && !times.serverTimeOfFirstEvent.value) {
      void this.setFirstReportServerTime();
      times.clientTimeOfFirstEvent.set();
    }
    const since = times.clientTimeOfFirstEvent.value;
    const age = since && getClientTime() - since;
    Logger.info(`## ${queue.len}/${LIMIT_REPORT_COUNT}, ${age}s/${LIMIT_REPORT_INTERVAL}s`);
    const isDue = queue.len >= LIMIT_REPORT_COUNT || age >= LIMIT_REPORT_INTERVAL;
    if (queue.len > 0 && isDue) Time.delay(BATCH_SEND_DELAY_SECONDS, () => this.reportQueue());
  }

  /**
   * Sends the given number of waiting events, or all of them if the number is 0. If this fails, the events are put back
   * into the queue.
   */
  async reportQueue(count = 0): Promise<void> {
    const { queue, times } = this;
    if (!API_SECRET || !this.params.getUserParams().openid || queue.len === 0) return;
    const events = queue.range(0, count || queue.len);
    const startTime =
      times.serverTimeOfFirstEvent.value || times.clientTimeOfFirstEvent.value || getClientTime();
    times.serverTimeOfFirstEvent.remove();
    times.clientTimeOfFirstEvent.remove();
    if (await this.send(events, startTime)) return;
    Logger.info('## 事件队列上报失败;');
    queue.putBack(events);
    times.clientTimeOfFirstEvent.set();
  }

  /** Returns a function that reports this event for a type of ad. */
  private createAdEventReporter(act: string, wds: string): (adType: string) => void {
    return (ad_t) =>
      this.add({ d_type: 'ad_ac', t: getClientTime(), clickid: this.clickid, act, wds, ad_t, tab1: '字节' });
  }

  private add(event: ReportEvent): void {
    this.queue.push(event);
    this.checkReportQueue();
  }

  private async setFirstReportServerTime(): Promise<void> {
    const { lockGetFirstServerTime: lock, serverTimeOfFirstEvent } = this.times;
    if (lock.value) return;
    lock.set();
    const seconds = await getServerTime().catch(() => 0);
    if (seconds) serverTimeOfFirstEvent.set(seconds);
    lock.remove();
  }

  private async sendEventNow(event: ReportEvent): Promise<boolean> {
    const now = API_SECRET ? await getServerTime().catch(() => 0) : 0;
    return now > 0 && this.send([event], now);
  }

  private async send(events: ReportEvent[], b_t: number): Promise<boolean> {
    const uuid = this.params.getUserParams().openid;
    const body: RequestFields = { ...this.params.getGameParams(), uuid, m_data: JSON.stringify(events), b_t };
    return Api.report(getSign(body, API_SECRET)).then(
      () => true,
      () => false,
    );
  }
}
