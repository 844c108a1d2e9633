import { host as device, log } from '#engine';
import { CallID } from '#game/CallID';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { GameUtil } from '#game/util/GameUtil';
import { type AdResult, BaseSdk } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { type Asked, type Hears, HostObject, messageOf } from './common/HostObject';
import {
  followInterruptions,
  keepScreenOn,
  offerUpdates,
  type ScreenHost,
  type SoundHost,
  type UpdatingHost,
} from './common/hostServices';
import { openInQueueOnce, untilLobby } from './common/lobbyViews';
import { RewardedVideo, type VideoAd } from './common/RewardedVideo';

/** The operations of the global `bl`. */
interface BilibiliHost extends ScreenHost, SoundHost, UpdatingHost {
  getSystemInfoSync?: () => { SDKVersion?: string };
  getLaunchOptionsSync?: () => { scene?: string } | null | undefined;
  showShareMenu?: Asked<{ withShareTicket: boolean }>;
  onShow?: Hears<{ scene?: string } | null | undefined>;
  checkScene?: Asked<{ scene: string }, { isExist?: boolean }>;
  navigateToScene?: Asked<{ scene: string }>;
  checkShortcut?: Asked<object, { status?: { exist?: boolean } }>;
  addShortcut?: Asked;
  reportScene?: Asked<{ sceneId: number }>;
  createRewardedVideoAd?: (options: { adUnitId: string }) => VideoAd | undefined;
}

/** The host's versions from which on these work. */
const SINCE = { addShortcut: '3.99.4', checkScene: '3.99.5', createRewardedVideoAd: '4.0.0' } as const;

/** Launches that the game rewards, with the page of the reward's view. */
const FROM_SIDEBAR = '021036';
const FROM_DESKTOP = '10002';
const REWARDS = 'ui/platform/PlatformBLSidebarRewardView';

/** What the host knew when it was asked last. */
const HAS_SIDEBAR = 'BL_NAV';
const ON_DESKTOP = 'BL_DESK';

const START_SCENE = 7;
const VIDEO_SCENE = 1007;

export class BLMicroSdk extends BaseSdk {
  private readonly host = new HostObject<BilibiliHost>('bl');
  private readonly video = new RewardedVideo({
    unsupported: '不支持视频广告, 请更新客户端版本',
    early: '未完整观看视频广告',
    failure: '内容正在加载中，请稍后再试',
  });
  private readonly lobby = untilLobby();
  private sysinfo: { SDKVersion?: string } | undefined;
  private _curscene = '';

  override init(appId?: string): void {
    super.init(appId);
    const { host } = this;
    this.listen();
    this.sysinfo = host.call('getSystemInfoSync');
    keepScreenOn(host);
    host.call('showShareMenu', { withShareTicket: true });
    followInterruptions(host);
    offerUpdates(host, { question: '新版本已经准备好，是否重启应用？' });
    void this.checkSidebar();
    void this.checkDesktop();
    host.call('onShow', (how) => {
      log.info('bl onShow: ', how?.scene);
      this.checkSceneValue(how?.scene);
    });
  }

  /** The host knows its player by itself. */
  async login(onOk?: () => void): Promise<boolean> {
    onOk?.();
    return true;
  }

  logout(): void {}
  share(): void {}

  getScene(): string {
    this._curscene ||= this.host.call('getLaunchOptionsSync')?.scene ?? '';
    return this._curscene;
  }

  isCanNavigateTo(): boolean {
    return hub.storage.getBool(HAS_SIDEBAR);
  }

  isCanAddDestop(): boolean {
    return hub.storage.getBool(ON_DESKTOP);
  }

  /** Who comes by the side bar or by the desktop is offered the day's reward for it. */
  checkSceneValue(scene?: string): void {
    if (!scene) return;
    this._curscene = scene;
    log.info('场景值：', scene);
    this.lobby.after(() => {
      const { blNavReward, blDeskReward } = hub.vo.userVo.dailyData;
      if (scene === FROM_SIDEBAR && !blNavReward) openInQueueOnce(REWARDS, { curCheck: 1 });
      if (scene === FROM_DESKTOP && !blDeskReward) openInQueueOnce(REWARDS, { curCheck: 2 });
    });
  }

  showVideoAD(_unit: string, result: AdResult): void {
    const adUnitId = VideoIdList[EPlatform.BL_MICRO]![0]!;
    const make = () =>
      this.offers('createRewardedVideoAd')
        ? this.host.call('createRewardedVideoAd', { adUnitId })
        : undefined;
    void this.video.playOnce(make, result, () => this.reportScene(VIDEO_SCENE));
  }

  override sendEvent(name: string, data?: object): void {
    if (name !== 'reward_btn' || device.flags.online) Notifier.send(ListenID.Event_SendEvent, name, data);
  }

  gotoSideBar(): void {
    this.host.ask('navigateToScene', { scene: 'sidebar' }).then(
      () => log.info('navigate to scene success'),
      (error) => log.info('navigate to scene fail: ', messageOf(error)),
    );
  }

  async addShortcut(): Promise<void> {
    if (!this.offers('addShortcut')) return;
    try {
      await this.host.ask('addShortcut', {});
      hub.storage.setBool(ON_DESKTOP, true);
      log.info('添加桌面成功');
      Notifier.send(ListenID.Main_ResetView);
    } catch (error) {
      log.info('添加桌面失败', messageOf(error));
    }
  }

  private listen(): void {
    Notifier.addCall(CallID.Platform_CanNavigateTo, this.isCanNavigateTo, this);
    Notifier.addCall(CallID.Platform_CanAddDestop, this.isCanAddDestop, this);
    Notifier.addListener(ListenID.Login_Finish, this.onLogin_Finish, this);
    Notifier.addCall(CallID.Platform_GetScene, this.getScene, this);
    Notifier.addListener(ListenID.Platform_NavigateTo, this.gotoSideBar, this);
    Notifier.addListener(ListenID.Platform_AddtoDestop, this.addShortcut, this);
    Notifier.addListener(ListenID.Platform_CheckScene, this.checkSceneValue, this);
  }

  private onLogin_Finish(): void {
    this.reportScene(START_SCENE);
  }

  /** Older versions have operations that don't work yet. */
  private offers(operation: keyof typeof SINCE): boolean {
    const version = this.sysinfo?.SDKVersion;
    return !!version && GameUtil.compareVersion(version, SINCE[operation]) >= 0 && this.host.has(operation);
  }

  private async checkSidebar(): Promise<void> {
    let isExist: boolean | undefined;
    try {
      if (this.offers('checkScene')) ({ isExist } = await this.host.ask('checkScene', { scene: 'sidebar' }));
      log.info('check scene success: ', isExist);
    } catch (error) {
      log.info('check scene fail:', messageOf(error));
    }
    hub.storage.setBool(HAS_SIDEBAR, !!isExist);
  }

  private async checkDesktop(): Promise<void> {
    let isThere: boolean | undefined;
    try {
      const { status } = await this.host.ask('checkShortcut', {});
      log.info('检查快捷方式', status);
      isThere = status?.exist;
    } catch (error) {
      log.info('检查快捷方式失败', messageOf(error));
    }
    hub.storage.setBool(ON_DESKTOP, !!isThere);
  }

  private reportScene(sceneId: number): void {
    this.host.ask('reportScene', { sceneId }).then(
      () => log.info('reportScene', sceneId),
      (error) => log.info('reportScene', sceneId, messageOf(error)),
    );
  }
}
