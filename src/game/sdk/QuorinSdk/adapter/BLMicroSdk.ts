import { host, log } from '#engine';
import { CallID } from '#game/CallID';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { DESKTOP_LAUNCH_SCENE, SIDEBAR_LAUNCH_SCENE } from '#game/sdk/launchScenes';
import { GameUtil } from '#game/util/GameUtil';
import { type AdResult, BaseSdk } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { type AddListener, type AsyncOperation, getErrorMessage, HostObject } from './common/HostObject';
import {
  keepScreenOn,
  offerUpdates,
  pauseMusicOnInterruptions,
  type ScreenHost,
  type SoundHost,
  type UpdatingHost,
} from './common/hostServices';
import { createLobbyOpenedEvent, openInQueueOnce } from './common/lobbyViews';
import { RewardedVideo, type VideoAd } from './common/RewardedVideo';

/** The functions of Bilibili's global object `bl` that the game uses. */
interface BilibiliHost extends ScreenHost, SoundHost, UpdatingHost {
  getSystemInfoSync?: () => { SDKVersion?: string };
  getLaunchOptionsSync?: () => { scene?: string } | null | undefined;
  showShareMenu?: AsyncOperation<{ withShareTicket: boolean }>;
  onShow?: AddListener<{ scene?: string } | null | undefined>;
  checkScene?: AsyncOperation<{ scene: string }, { isExist?: boolean }>;
  navigateToScene?: AsyncOperation<{ scene: string }>;
  checkShortcut?: AsyncOperation<object, { status?: { exist?: boolean } }>;
  addShortcut?: AsyncOperation;
  reportScene?: AsyncOperation<{ sceneId: number }>;
  createRewardedVideoAd?: (options: { adUnitId: string }) => VideoAd | undefined;
}

/** The first Bilibili version in which each of these functions works. */
const MIN_VERSIONS = { addShortcut: '3.99.4', checkScene: '3.99.5', createRewardedVideoAd: '4.0.0' } as const;

/** The view that offers the daily rewards for starting the game from the sidebar or the desktop. */
const REWARD_VIEW = 'ui/platform/PlatformBLSidebarRewardView';

/** Storage key for whether Bilibili has a sidebar. The value is updated at every start. */
const HAS_SIDEBAR_KEY = 'BL_NAV';
/** Storage key for whether the game has a desktop shortcut. The value is updated at every start. */
const IS_ON_DESKTOP_KEY = 'BL_DESK';

/** The scene that the game reports to Bilibili when the login has finished. */
const START_SCENE_ID = 7;
/** The scene that the game reports to Bilibili before it loads a rewarded ad. */
const AD_SCENE_ID = 1007;

export class BLMicroSdk extends BaseSdk {
  private readonly host = new HostObject<BilibiliHost>('bl');
  private readonly rewardedVideo = new RewardedVideo({
    unsupportedMessage: '不支持视频广告, 请更新客户端版本',
    closedEarlyMessage: '未完整观看视频广告',
    failureMessage: '内容正在加载中，请稍后再试',
  });
  private readonly lobbyOpened = createLobbyOpenedEvent();
  private sysinfo: { SDKVersion?: string } | undefined;
  private _curscene = '';

  override init(appId?: string): void {
    super.init(appId);
    const { host } = this;
    this.addListeners();
    this.sysinfo = host.call('getSystemInfoSync');
    keepScreenOn(host);
    host.call('showShareMenu', { withShareTicket: true });
    pauseMusicOnInterruptions(host);
    offerUpdates(host, { question: '新版本已经准备好，是否重启应用？' });
    void this.checkSidebar();
    void this.checkDesktop();
    host.call('onShow', (launch) => {
      log.info('bl onShow: ', launch?.scene);
      this.checkSceneValue(launch?.scene);
    });
  }

  /** Always succeeds, because Bilibili identifies the player itself. */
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
    return hub.storage.getBool(HAS_SIDEBAR_KEY);
  }

  isCanAddDestop(): boolean {
    return hub.storage.getBool(IS_ON_DESKTOP_KEY);
  }

  /**
   * Offers the daily reward for starting the game from the sidebar or the desktop, unless the player has already
   * claimed it.
   */
  checkSceneValue(scene?: string): void {
    if (!scene) return;
    this._curscene = scene;
    log.info('场景值：', scene);
    this.lobbyOpened.after(() => {
      const { blNavReward, blDeskReward } = hub.vo.userVo.dailyData;
      if (scene === SIDEBAR_LAUNCH_SCENE && !blNavReward) openInQueueOnce(REWARD_VIEW, { curCheck: 1 });
      if (scene === DESKTOP_LAUNCH_SCENE && !blDeskReward) openInQueueOnce(REWARD_VIEW, { curCheck: 2 });
    });
  }

  showVideoAD(_unit: string, result: AdResult): void {
    const adUnitId = VideoIdList[EPlatform.BL_MICRO]![0]!;
    const createAd = () =>
      this.supports('createRewardedVideoAd')
        ? this.host.call('createRewardedVideoAd', { adUnitId })
        : undefined;
    void this.rewardedVideo.playNewAd(createAd, result, () => this.reportScene(AD_SCENE_ID));
  }

  override sendEvent(name: string, data?: object): void {
    if (name !== 'reward_btn' || host.environment.online) Notifier.send(ListenID.Event_SendEvent, name, data);
  }

  gotoSideBar(): void {
    this.host.callAsync('navigateToScene', { scene: 'sidebar' }).then(
      () => log.info('navigate to scene success'),
      (error) => log.info('navigate to scene fail: ', getErrorMessage(error)),
    );
  }

  async addShortcut(): Promise<void> {
    if (!this.supports('addShortcut')) return;
    try {
      await this.host.callAsync('addShortcut', {});
      hub.storage.setBool(IS_ON_DESKTOP_KEY, true);
      log.info('添加桌面成功');
      Notifier.send(ListenID.Main_ResetView);
    } catch (error) {
      log.info('添加桌面失败', getErrorMessage(error));
    }
  }

  private addListeners(): void {
    Notifier.addCall(CallID.Platform_CanNavigateTo, this.isCanNavigateTo, this);
    Notifier.addCall(CallID.Platform_CanAddDestop, this.isCanAddDestop, this);
    Notifier.addListener(ListenID.Login_Finish, this.onLogin_Finish, this);
    Notifier.addCall(CallID.Platform_GetScene, this.getScene, this);
    Notifier.addListener(ListenID.Platform_NavigateTo, this.gotoSideBar, this);
    Notifier.addListener(ListenID.Platform_AddtoDestop, this.addShortcut, this);
    Notifier.addListener(ListenID.Platform_CheckScene, this.checkSceneValue, this);
  }

  private onLogin_Finish(): void {
    this.reportScene(START_SCENE_ID);
  }

  /**
   * Whether this version of Bilibili supports a function. Checking that the function exists isn't enough, because in
   * older versions some functions exist but don't work.
   */
  private supports(operation: keyof typeof MIN_VERSIONS): boolean {
    const version = this.sysinfo?.SDKVersion;
    return (
      !!version && GameUtil.compareVersion(version, MIN_VERSIONS[operation]) >= 0 && this.host.has(operation)
    );
  }

  private async checkSidebar(): Promise<void> {
    let isExist: boolean | undefined;
    try {
      if (this.supports('checkScene'))
        ({ isExist } = await this.host.callAsync('checkScene', { scene: 'sidebar' }));
      log.info('check scene success: ', isExist);
    } catch (error) {
      log.info('check scene fail:', getErrorMessage(error));
    }
    hub.storage.setBool(HAS_SIDEBAR_KEY, !!isExist);
  }

  private async checkDesktop(): Promise<void> {
    let isOnDesktop: boolean | undefined;
    try {
      const { status } = await this.host.callAsync('checkShortcut', {});
      log.info('检查快捷方式', status);
      isOnDesktop = status?.exist;
    } catch (error) {
      log.info('检查快捷方式失败', getErrorMessage(error));
    }
    hub.storage.setBool(IS_ON_DESKTOP_KEY, !!isOnDesktop);
  }

  private reportScene(sceneId: number): void {
    this.host.callAsync('reportScene', { sceneId }).then(
      () => log.info('reportScene', sceneId),
      (error) => log.info('reportScene', sceneId, getErrorMessage(error)),
    );
  }
}
